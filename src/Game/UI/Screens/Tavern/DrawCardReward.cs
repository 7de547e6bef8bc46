using Card = GUserDataPub.PubSeniorDrawCard;

/// <summary>What the draws of one press have brought, card by card.</summary>
public sealed class DrawCardReward
{
    /// <summary>How many draws were made at once; 0 for a draw that points have paid for.</summary>
    public int Draws { get; init; }

    /// <summary>The item that was paid with, and how much of it; 0 for a draw that points have paid for.</summary>
    public int _id { get; init; }
    public int _num { get; init; }
    public required List<Card> _pubSDCList { get; init; }

    /// <summary>
    /// Whether the player can pay the same once more. Drawing again ends with the last ticket, or it would go on for diamonds before
    /// he notices.
    /// </summary>
    public bool IsAffordable => GUserData.Instance.DItem.IsItemEnough(_id, _num);

    /// <summary>Changes the bag by what a reply brings and costs, and makes a card of everything that came in.</summary>
    public static DrawCardReward Take(IEnumerable<(int ID, int Value)> changes, int draws, int paid = 0, int price = 0)
    {
        var (config, items) = (GConfigData.Instance, GUserData.Instance.DItem);
        var cards = new List<Card>();
        bool isSeen = !LateAnswers.Instance.AreBeingHandled && UIManager.Current?.CurrentUI() != null; // a defeat puts the window away
        foreach (var (id, value) in changes)
        {
            if (value >= 0 && config.DItem.TryGetInfo(id, out var row))
            {
                bool isFragments = row.Type == DItemType.Fragments;
                cards.Add(new()
                {
                    _item = new() { ID = id, Value = value },
                    _isFragments = isFragments,
                    _isNew = isFragments ? !items.IsContainItem(id) : row.Type == DItemType.Hero,
                });
            }
            items.SetItemValueDelta(id, value, is_max_limit: false, is_event: true);
            if (!isSeen) items.ItemGetTip(id, value);
        }
        return new() { Draws = draws, _id = paid, _num = price, _pubSDCList = cards };
    }
}
