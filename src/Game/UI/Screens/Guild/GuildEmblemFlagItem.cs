using Mosslight.Engine;

/// <summary>A flag or an emblem that can be chosen.</summary>
public class GuildEmblemFlagItem : GameBehaviour
{
    [Bound] Image _img_icon = null!;
    [Bound] SceneObject _img_back = null!;

    bool _is_flag;
    int _index;

    static Response.GuildInfo Colours => GUserData.Instance.Data.GuildInfo;

    public void Init(bool isFlag, int index)
    {
        (_is_flag, _index) = (isFlag, index);
        _img_icon.Sprite = isFlag ? GuildFlag.FlagIcon(index) : GuildFlag.EmblemIcon(index);
        _img_back.Active = index == (isFlag ? Colours.flag : Colours.emblem);
    }

    void Onclick()
    {
        if (_is_flag) Colours.flag = _index;
        else Colours.emblem = _index;
        Post(GEventKey.E_GUILD_CHANGE_ICON);
    }
}
