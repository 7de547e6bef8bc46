using Mosslight.Engine;

/// <summary>A line with one benefit of the privilege card.</summary>
public class UIPrivilegeLine : Component
{
    [Bound] UILanguageTMP _text_desc = null!;

    public void SetData(DataPrivilegeFunctionItem privilege)
    {
        _text_desc.SetKey(privilege.Desc);
        _text_desc.Refresh();
    }
}
