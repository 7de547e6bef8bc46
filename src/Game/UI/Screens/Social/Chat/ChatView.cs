using Mosslight.Engine;

/// <summary>
/// What was said, the newest below. The view goes along with what is said, unless the player is reading further up; pulled down
/// at its upper end it fetches what was said before.
/// </summary>
public abstract class ChatView : GameBehaviour
{
    /// <summary>How many messages are there when the view opens.</summary>
    protected const int FirstMessages = 10;

    /// <summary>Half a screen: closer to the end, the player counts as reading the newest.</summary>
    const float NearEnd = 960;

    [Bound] UIScrollRectRefresh _refresh = null!;
    [Bound] WorldChatItem _my_item = null!, _other_item = null!;

    /// <summary>Says that letting go fetches older messages.</summary>
    [Bound] SceneObject _node_tip_Down = null!;

    readonly List<WorldChatItem> bubbles = [];

    public IReadOnlyList<WorldChatItem> Bubbles => bubbles;

    protected override void Created()
    {
        _my_item.Object.Active = _other_item.Object.Active = _node_tip_Down.Active = false;
        _refresh.OnShowDragDownTip = isShown => _node_tip_Down.Active = isShown;
        _refresh.OnRefreshDragDown = GetMessageUp;
    }

    /// <summary>Fetches what was said before a message and hands it to <see cref="AddAbove"/>.</summary>
    protected abstract void LoadBefore(long id);

    public void SetContentDown() => _refresh.VerticalPosition = 0;

    public void Clear()
    {
        foreach (var bubble in bubbles) bubble.Object.DestroyNow();
        bubbles.Clear();
    }

    protected void Show(IEnumerable<Response.ChatWorldMessage> messages)
    {
        Clear();
        Add(messages);
        SetContentDown();
    }

    /// <summary>The first message that is shown. From there on the view shows all that there is.</summary>
    protected long FirstId => bubbles.Count > 0 ? bubbles[0].ID : ServerChatting.Newest;

    /// <summary>Something was said, perhaps a while ago.</summary>
    protected void AddBelow(IEnumerable<Response.ChatWorldMessage> messages)
    {
        bool isFollowing = IsSetDown();
        Add(messages);
        if (isFollowing) SetContentDown();
    }

    /// <summary>Each message gets the place of its number. What is there already stays.</summary>
    void Add(IEnumerable<Response.ChatWorldMessage> messages)
    {
        foreach (var message in messages)
        {
            int next = bubbles.FindLastIndex(other => other.ID <= message.id) + 1;
            if (next > 0 && bubbles[next - 1].ID == message.id) continue;
            var bubble = Make(message);
            if (next < bubbles.Count) bubble.Object.SiblingIndex = bubbles[next].Object.SiblingIndex;
            bubbles.Insert(next, bubble);
        }
    }

    /// <summary>What the player was reading stays where it is on the screen.</summary>
    /// <param name="id">The message that these come before. If it is no longer on top, they come too late.</param>
    protected void AddAbove(long id, IReadOnlyList<Response.ChatWorldMessage> messages)
    {
        if (bubbles.Count == 0 || bubbles[0].ID != id || messages.Count == 0) return;
        var top = bubbles[0].Object;
        float before = top.Position.Y;
        Add(messages);
        _refresh.Velocity = default;
        var content = _refresh.Content.Rect!;
        content.Offset += new System.Numerics.Vector2(0, before - top.Position.Y);
        if (_refresh.VerticalPosition < 0) SetContentDown();
    }

    void GetMessageUp()
    {
        if (bubbles.Count > 0) LoadBefore(bubbles[0].ID);
    }

    bool IsSetDown()
    {
        float hidden = _refresh.Content.Rect!.Height - _refresh.Object.Rect!.Height;
        return hidden * _refresh.VerticalPosition < NearEnd;
    }

    WorldChatItem Make(Response.ChatWorldMessage message)
    {
        var pattern = message.sender == GUserData.Instance.DPlayer.UserID ? _my_item : _other_item;
        var copy = pattern.Object.Copy(_refresh.Content);
        copy.Active = true;
        var bubble = copy.Get<WorldChatItem>()!;
        bubble.Init(message);
        return bubble;
    }
}
