/// <summary>The open talks with friends, one of which is chosen. The one chosen last stands first.</summary>
public sealed class TalkList
{
    public const long Nobody = -1;

    readonly List<Response.ChatPrivateDialog> opened = [], shown = [];

    public IReadOnlyList<Response.ChatPrivateDialog> Shown => shown;

    /// <summary>The friend whose talk is chosen.</summary>
    public long Chosen { get; private set; } = Nobody;

    /// <summary>Takes over a new list of talks. The choice stays if that talk is still open; else it falls on the first.</summary>
    public void Fill(IEnumerable<Response.ChatPrivateDialog> talks)
    {
        opened.Clear();
        shown.Clear();
        opened.AddRange(talks);
        shown.AddRange(opened);
        if (!Choose(Chosen)) ChooseFirst();
    }

    public bool Has(long friend) => opened.Exists(talk => talk.uid == friend);

    public void Add(Response.ChatPrivateDialog talk)
    {
        if (Has(talk.uid)) return;
        opened.Add(talk);
        shown.Add(talk);
    }

    /// <returns>False if there is no such talk.</returns>
    public bool Choose(long friend)
    {
        int place = shown.FindIndex(talk => talk.uid == friend);
        if (place < 0) return false;
        var chosen = shown[place];
        shown.RemoveAt(place);
        shown.Insert(0, chosen);
        Chosen = friend;
        return true;
    }

    /// <summary>Closes a talk. If it was the chosen one, the talk that was opened first is chosen.</summary>
    public void Remove(long friend)
    {
        opened.RemoveAll(talk => talk.uid == friend);
        shown.RemoveAll(talk => talk.uid == friend);
        if (friend == Chosen) ChooseFirst();
    }

    void ChooseFirst()
    {
        Chosen = Nobody;
        if (opened.Count > 0) Choose(opened[0].uid);
    }
}
