using Mosslight.Engine;
using Card = GUserDataPub.PubSeniorDrawCard;

/// <summary>Reveals what was drawn: the cards turn one after the other, and every new hero is presented before the next one.</summary>
public class UIDrawCardShow : Component
{
    const float CardTime = 0.2f;

    [Bound] CellPool<DrawCardItem> _list_item = null!;

    /// <summary>The place of a single card, and the places of several.</summary>
    [Bound] SceneObject _position = null!;
    [Bound] SceneObject[] _arr_position = [];
    [Bound] SceneObject _btn_close = null!;
    [Bound] SceneObject _btn_continue = null!;
    [Bound] UIPriceTag _price = null!;
    [Bound] Text _text_tips = null!;
    [Bound] UILanguageTMP _title = null!;

    Func<bool>? _func_continue;

    /// <summary>Shows the cards, unless the player has stopped waiting for them.</summary>
    /// <param name="isSkip">Leaves out the pauses between the cards.</param>
    /// <param name="again">Draws once more, and says whether it could.</param>
    public void Open(List<Card> cards, bool isSkip, Func<bool> again, string title = "ui_drawn_cards")
    {
        if (LateAnswers.Instance.AreBeingHandled) return;
        StopRoutines();
        Object.Active = true;
        _func_continue = again;
        _btn_close.Active = _btn_continue.Active = false;
        bool isHeroes = cards.Exists(static card => card.IsOwnedHero || card.IsNewHero);
        _title.SetKey(title);
        _title.Refresh();
        _text_tips.Content = isHeroes ? GConfigData.Instance.DLanguage.GetStringFormat("pub_hero_draw_tips", GConfigData.Instance.DParameter.FragmentsForHero) : "";
        int count = Math.Min(cards.Count, _arr_position.Length);
        _list_item.Show(count);
        for (int i = 0; i < count; i++)
        {
            _list_item[i].Object.Rect!.Offset = (count == 1 ? _position : _arr_position[i]).Rect!.Offset;
            _list_item[i].SetData(cards[i]);
        }
        Run(Play(isSkip));
    }

    /// <summary>Shows what drawing again costs.</summary>
    public void SetPrice(int item, int number) => _price.Show(item, number);

    IEnumerator<Wait> Play(bool isSkip)
    {
        for (int i = 0; i < _list_item.Count; i++)
        {
            var card = _list_item[i];
            card.Open();
            if (card.IsShowingGetUi) yield return Wait.Until(() => !card.IsShowingGetUi);
            if (!isSkip) yield return Wait.Seconds(CardTime);
        }
        yield return Wait.Seconds(CardTime);
        _btn_close.Active = _btn_continue.Active = true;
    }

    /// <summary>Draws again. The old cards stay until the new ones come: the server may refuse.</summary>
    void OnContinueBtnClick()
    {
        if (_func_continue?.Invoke() != true) Close();
    }

    public void Close() => Object.Active = false;
}
