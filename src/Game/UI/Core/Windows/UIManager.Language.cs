using Mosslight.Engine;

// Texts and pictures that follow the player's language.
public partial class UIManager
{
    readonly List<UILanguageBase> _language_nodes = [];
    readonly List<UIImageAdjust> _lmg_adjust_nodes = [];

    public void GeneratLanguageNode(UILanguageBase node) => _language_nodes.Add(node);
    public void RemoveAdjustImg(UILanguageBase node) => _language_nodes.Remove(node);
    public void GeneratAdjustImg(UIImageAdjust image) => _lmg_adjust_nodes.Add(image);
    public void RemoveAdjustImg(UIImageAdjust image) => _lmg_adjust_nodes.Remove(image);

    /// <summary>Writes everything anew after the player has changed the language.</summary>
    public void DoLanguageSet()
    {
        for (int i = _language_nodes.Count - 1; i >= 0; i--)
            if (i < _language_nodes.Count && _language_nodes[i].Alive()) _language_nodes[i].Refresh();
        for (int i = _lmg_adjust_nodes.Count - 1; i >= 0; i--)
            if (_lmg_adjust_nodes[i].Alive()) _lmg_adjust_nodes[i].AdjustSize();
        Post(GEventKey.E_CHATTING_WORLD_MAIN_REFRESH);
    }
}
