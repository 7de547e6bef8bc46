/// <summary>The player's energy. The server owns it; the time until the next point is counted down here.</summary>
public class GUserDataEnergy(GUserData root) : GUserDataBase(root)
{
    /// <summary>The player's energy; -1 until the server has told it.</summary>
    public int CurrentEnergy { get; private set; } = -1;

    /// <summary>Seconds until the player gains the next point of energy.</summary>
    public float RemainTime { get; private set; }
    public bool IsRequesting { get; private set; }

    public bool IsFullEnergy => CurrentEnergy >= GConfigData.Instance.DPlayerLevel.Info(Root.DPlayer.Level).Energy;

    public override void DataLoad()
    {
        ServerEnergy.Instance.OnEnergyChange -= OnEnergyChange; // an earlier load may have broken off
        ServerEnergy.Instance.OnEnergyChange += OnEnergyChange;
        Refresh(); // so that it is known when the main screen appears
    }

    public override void DataClear()
    {
        ServerEnergy.Instance.OnEnergyChange -= OnEnergyChange;
        CurrentEnergy = -1;
        RemainTime = 0;
        IsRequesting = false;
    }

    public override void Reconnected() => Refresh();
    public override void Slept(int seconds) => Refresh();

    public override void UpdateSecond()
    {
        if (IsRequesting || IsFullEnergy) return;
        RemainTime--;
        if (RemainTime <= 0) Refresh();
    }

    public void GetEnergyInfo(System.Action? suc = null)
    {
        IsRequesting = true;
        Ask<Response.GameEnergyDataGet>(ServerEnergy.Instance.GetEnergy, reply =>
        {
            Take(reply);
            suc?.Invoke();
        }, isOverlayFirst: true, failed: () => IsRequesting = false);
    }

    /// <summary>Fetches the energy in the background, without making the player wait.</summary>
    public void Refresh()
    {
        IsRequesting = true;
        Tell<Response.GameEnergyDataGet>(ServerEnergy.Instance.GetEnergy, Take, _ => IsRequesting = false);
    }

    void Take(Response.GameEnergyDataGet reply)
    {
        bool isChanged = reply.energy != CurrentEnergy;
        CurrentEnergy = reply.energy;
        Root.DItem.SetItemValue(KnownItem.Energy, reply.energy);
        if (isChanged) Post(GEventKey.E_ENERGY_CHANGE);
        IsRequesting = false;
        RemainTime = reply.gap;
    }

    /// <summary>
    /// Eats an item. The caller books the changes that <paramref name="suc"/> gets, the eaten item among them; the new energy comes as a message
    /// from the server.
    /// </summary>
    public void AddEnergyByItem(int itemId, Action<List<Response.Item>>? suc)
    {
        Spend<Response.GameAddEnergyByItem>((ok, error) => ServerEnergy.Instance.AddEnergyByItem(itemId, ok, error),
            reply => suc?.Invoke(reply.itemChange ?? []), isOverlayFirst: true);
    }

    /// <summary>Gathers a herb on the map, which costs energy. The caller books what was gathered and what it has cost.</summary>
    public void CollectHerb(int building, Action<List<Response.Item>>? suc, System.Action? fail) => Ask<Response.GameCollectHerb>(
        (ok, error) => ServerEnergy.Instance.CollectHerb(building, ok, error),
        reply => suc?.Invoke(reply.itemChange ?? []), isOverlayFirst: true, failed: fail);

    /// <summary>Gathers ore on the map, like <see cref="CollectHerb"/>.</summary>
    public void CollectOre(int building, Action<List<Response.Item>>? suc, System.Action? fail)
    {
        ReportEarnings(); // what has just been brought to a building leaves room for more
        Ask<Response.GameCollectOre>(
            (ok, error) => ServerEnergy.Instance.CollectOre(building, ok, error),
            reply => suc?.Invoke(reply.itemChange ?? []), isOverlayFirst: true, failed: fail);
    }

    /// <summary>
    /// Subtracts the energy that a request has cost. The server tells what is left
    /// only later, and the player may have begun the next action before that.
    /// </summary>
    /// <param name="before">
    /// The energy when the request was sent. If it has changed since, the server has told what is left, and nothing is taken off.
    /// </param>
    public void Paid(int before, int change)
    {
        if (CurrentEnergy != before) return;
        CurrentEnergy += change;
        Post(GEventKey.E_ENERGY_CHANGE);
    }

    void OnEnergyChange(object? sender, Response.EnergyModifyReceive push)
    {
        CurrentEnergy = push.energy;
        RemainTime = push.gap;
        Post(GEventKey.E_ENERGY_CHANGE);
    }
}
