using Mosslight.Engine;

/// <summary>
/// The messages of a chat, the newest below. The view follows new messages, unless the player is reading further up; pulled down at its
/// upper end it fetches older ones.
/// </summary>
public abstract class ChatView : GameBehaviour
{
    /// <summary>How many messages the view shows when it opens.</summary>
    protected const int FirstMessages = 10;

    /// <summary>Units from the end of the chat within which the player counts as reading the newest messages: half a screen.</summary>
    const float NearEnd = 960;

    [Bound] UIScrollRectRefresh _refresh = null!;
    [Bound] WorldChatItem _my_item = null!, _other_item = null!;

    /// <summary>The hint that letting go of the pulled list fetches older messages.</summary>
    [Bound] SceneObject _node_tip_Down = null!;

    readonly List<WorldChatItem> bubbles = [];

    public IReadOnlyList<WorldChatItem> Bubbles => bubbles;

    protected override void Created()
    {
        _my_item.Object.Active = _other_item.Object.Active = _node_tip_Down.Active = false;
        _refresh.OnShowDragDownTip = isShown => _node_tip_Down.Active = isShown;
        _refresh.OnRefreshDragDown = GetMessageUp;
    }

    /// <summary>Fetches the messages older than the one with this ID, and hands them to <see cref="AddAbove"/>.</summary>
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

    /// <summary>The ID of the oldest message that is shown.</summary>
    protected long FirstId => bubbles.Count > 0 ? bubbles[0].ID : ServerChatting.Newest;

    /// <summary>Adds messages that have just arrived, and scrolls down to them unless the player is reading further up.</summary>
    protected void AddBelow(IEnumerable<Response.ChatWorldMessage> messages)
    {
        bool isFollowing = IsSetDown();
        Add(messages);
        if (isFollowing) SetContentDown();
    }

    /// <summary>Adds messages in the order of their IDs. Those that are there already are not added again.</summary>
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

    /// <summary>Adds older messages at the top. What the player was reading stays where it is on the screen.</summary>
    /// <param name="id">The message before which these belong. If it is not the first one any more, they are dropped.</param>
    protected void AddAbove(long id, IReadOnlyList<Response.ChatWorldMessage> messages)
    {
        if (bubbles.Count == 0 || bubbles[0].ID != id || messages.Count == 0) return;
        var top = bubbles[0].Object;
        float before = top.Position.Y;
        Add(messages);
        _refresh.MoveContent(new(0, before - top.Position.Y));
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
