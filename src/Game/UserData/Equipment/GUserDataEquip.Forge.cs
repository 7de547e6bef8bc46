// What the smith does with equipment: strengthening, taking apart, rolling anew and forging.
public partial class GUserDataEquip
{
    /// <summary>Strengthens a piece of equipment by one level.</summary>
    public void EquipStrengthenUpgrade(int id, System.Action? ac) => AskSmith<Response.EquipStrengthenUpgrade>(
        (success, error) => ServerEquips.Instance.EquipStrengthenUpgrade(id, success, error), reply =>
        {
            foreach (var cost in reply.Consume ?? []) // not the server's total: it lacks what the player has gained or spent meanwhile
                Root.DItem.SetItemValueDelta(cost.ID, cost.Diff, is_max_limit: false, is_event: true);
            Strengthen(id, reply.StrengthenLv);
            ac?.Invoke();
        }, isStep: true);

    /// <summary>
    /// Whether a piece of equipment can be strengthened by one more level: the
    /// goddess's level allows it, the price is in the bag, and the forge is built.
    /// </summary>
    public bool IsCanStrengthen(int id)
    {
        int next = EquipInfo(id).StrengthenLv + 1;
        return next <= Math.Min(Config.DGoddessUpgrade.Info(Data.GoddessLevel).EquipMaxLv, Config.DEquipUpgrade.MaxLevel)
            && Root.DBuilding.IsHasBuilding(Root.DBuilding.ForgeBuidingId)
            && Config.DEquipUpgrade.Info(next).Cost.TrueForAll(cost => Root.DItem.IsItemEnough(cost.ID, cost.Value));
    }

    /// <summary>Undoes all strengthening of a piece of equipment. The caller grants the refund.</summary>
    public void EquipStrengthenReset(int id, Action<List<UserData.Item>>? ac) => AskSmith<Response.EquipStrengthenReset>(
        (success, error) => ServerEquips.Instance.EquipStrengthenReset(id, success, error), reply =>
        {
            Strengthen(id, 0);
            ac?.Invoke(GUserData.FromDetails(reply.Reward));
        });

    /// <summary>
    /// Takes pieces apart, except for worn ones. The caller grants what they yield. While the server has not answered, they
    /// can't be used for anything else.
    /// </summary>
    public void EquipDecompose(List<int> list, Action<List<UserData.Item>>? ac)
    {
        var pieces = list.FindAll(id => !_equip_equiped.Contains(id) && IsFree(id));
        if (pieces.Count == 0) return;
        bool isAsked = AskSmith<Response.EquipDecompose>(
            (success, error) => ServerEquips.Instance.EquipDecompose(pieces, success, error), reply =>
            {
                foreach (int id in pieces) Take(id);
                leaving.ExceptWith(pieces);
                Post(GEventKey.E_EQUIP_DECOMPOSER);
                Root.DTask.TaskEvent(DataTaskTargetType.Equip, (int)DataTaskEquipType.Decompose, 0, pieces.Count);
                ac?.Invoke(GUserData.FromDetails(reply.Reward));
            }, () => leaving.ExceptWith(pieces));
        if (isAsked) leaving.UnionWith(pieces);
    }

    /// <summary>Raises the goddess's statue by one level, which makes all worn equipment stronger.</summary>
    public void GoddessUpgrade(System.Action? ac)
    {
        Root.DHero.TeamPowerUpdate(); // the server goes by the power that it was told last
        AskSmith<Response.GoddessUpgrade>(ServerEquips.Instance.GoddessUpgrade, reply =>
        {
            Root.DoReward(reply.consume ?? []);
            Data.GoddessLevel = reply.level;
            WornChanged();
            ac?.Invoke();
        });
    }

    /// <summary>Rolls a piece's random attributes anew. The caller charges for it.</summary>
    /// <param name="locks">The attributes to keep, by their positions, counted from 1.</param>
    public void EquipSuccinct(int id, List<int>? locks)
    {
        if (!IsFree(id)) return;
        var piece = EquipInfo(id);
        Report(GUserDataStatistic.StatisticPointEnum.EquipSuccinct, piece.ID);
        EquipAttributeReset(id, locks);
        modified.Add(piece);
        modified.SyncThen(Root.SyncServer); // with the price, and only once for rolls that follow quickly
        Post(GEventKey.E_EQUIP_SUCCINCT);
    }

    /// <summary>
    /// Tells the server of changed pieces, though an earlier report may still be on its way. To be called after each report of the bag: it
    /// may hold the price of rolls that were not reported yet.
    /// </summary>
    public void ReportChanged()
    {
        if (modified.SyncNow()) ZRWss.Instance.KeepTogether();
    }

    /// <summary>
    /// Forges pieces of one kind into a piece of the next kind. Worn pieces cannot be forged. What was spent on strengthening the others comes
    /// back, as when they are taken apart.
    /// </summary>
    public void EquipCompose(List<int> list)
    {
        if (list.Count == 0) return;
        int kind = EquipInfo(list[0]).ID, product = Config.DEquip.EquipInfo(kind).Compose;
        if (product < 1 || !list.TrueForAll(id => IsFree(id) && EquipInfo(id) is { IsEquip: false } piece && piece.ID == kind))
        {
            Tip("compose_failed_tips");
            return;
        }
        Report(GUserDataStatistic.StatisticPointEnum.EquipCompose, kind);
        foreach (int id in list) GiveBack(EquipInfo(id).StrengthenLv);
        Forge(list, [product]);
    }

    void GiveBack(int level)
    {
        if (level < 1) return;
        foreach (var spent in Config.DEquipUpgrade.Info(level).ResetReward)
            Root.DItem.AddItem(spent.ID, spent.Value, is_max_limit: false, is_event: true, is_tip_get: true, isOwed: true);
    }

    /// <summary>
    /// Forges all rings and talismans that are not worn into better ones, until no three of a kind are left. Strengthened ones stay: the
    /// player may want to wear them.
    /// </summary>
    public void EquipComposeAll()
    {
        var plan = new ForgePlan(kind => Config.DEquip.EquipInfo(kind).Compose);
        foreach (var piece in _dic_equips.Values)
            if (piece is { IsEquip: false, StrengthenLv: 0 } && IsFree(piece.InstanceID) && Position(piece) is DataEquipPosition.Ring or DataEquipPosition.Talisman)
                plan.Add(piece.InstanceID, piece.ID);
        plan.Work();
        foreach (var (kind, times) in plan.Forged) Report(GUserDataStatistic.StatisticPointEnum.EquipCompose, kind, times);
        if (plan.Products.Count == 0) Tip("compose_failed_tips");
        Forge(plan.Consumed, plan.Products);
    }

    void Forge(List<int> pieces, List<int> products)
    {
        foreach (int id in pieces) EquipRemove(id);
        foreach (int product in products)
        {
            EquipGet(product);
            Root.DItem.ItemGetTip(product, 1);
        }
        Root.SyncServer();
        Post(GEventKey.E_EQUIP_COMPOSE);
        Root.DTask.TaskEvent(DataTaskTargetType.Equip, (int)DataTaskEquipType.Compose, 0, products.Count);
    }

    void Strengthen(int id, int level)
    {
        if (_dic_equips.TryGetValue(id, out var piece))
        {
            piece.StrengthenLv = level;
            if (piece.IsEquip) WornChanged();
        }
        Post(GEventKey.E_EQUIP_STRENGTHEN_LEVEL_CHANGE);
    }

    void Report(GUserDataStatistic.StatisticPointEnum point, int kind, int times = 1) => Root.DStatistic.StatisticsPointSet(
        [new() { op = (int)GUserDataStatistic.StatisticOpEnum.Add, point = (int)point, target = kind, value = times }], null);

    /// <summary>Sends a request about pieces of equipment, after the server has been told of all that are new or changed.</summary>
    /// <returns>Whether the request has begun, see <see cref="Spending.TryBegin"/>.</returns>
    bool AskSmith<T>(
        Action<Action<T>, Action<ResponseError>> send, Action<T> success, System.Action? failed = null, bool isStep = false)
    {
        if (!Root.Spending.TryBegin(isStep)) return false;
        ReportEarnings();
        added.SyncThen(() => modified.SyncThen(() => Tell<T>(send, reply =>
        {
            Root.Spending.End();
            success(reply);
        }, error =>
        {
            Root.Spending.End();
            failed?.Invoke();
            GUserData.NetErrorTip(error);
        })));
        return true;
    }

    /// <summary>Whether a piece of equipment may be worn, changed or forged, because the server is not taking it apart.</summary>
    bool IsFree(int id) => !leaving.Contains(id);
}
