using Mosslight.Engine;

/// <summary>A hero who may be wished for. Some are locked until the player has them.</summary>
public class UIWishItem : Component
{
    [Bound] UIHeroInfo _hero_info = null!;
    [Bound] SceneObject _node_chosen = null!;
    [Bound] SceneObject _node_lock = null!;

    public Action<UIWishItem>? ActionClick { get; set; }
    public int HeroId => _hero_info.ID;
    public bool IsHeroLocked { get; private set; }

    public void SetData(DataPubItem row)
    {
        IsHeroLocked = row.IsPay == 1 && !GUserData.Instance.DHero.IsHasHero(row.Hero);
        _hero_info.UpdateInfo(UserData.TeamType.World, row.Hero);
        _hero_info.EnableGray(IsHeroLocked);
        _node_lock.Active = IsHeroLocked;
        ShowChosen(false);
    }

    public void ShowChosen(bool isChosen) => _node_chosen.Active = isChosen;

    void OnClick() => ActionClick?.Invoke(this);
}
