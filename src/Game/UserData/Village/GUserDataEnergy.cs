/// <summary>The player's energy. The server owns it; the time until the next point is counted down here.</summary>
public class GUserDataEnergy(GUserData root) : GUserDataBase(root)
{
    /// <summary>-1 until the server has told it.</summary>
    public int CurrentEnergy { get; private set; } = -1;

    /// <summary>Seconds until the next point.</summary>
    public float RemainTime { get; private set; }
    public bool IsRequesting { get; private set; }

    public bool IsFullEnergy => CurrentEnergy >= GConfigData.Instance.DPlayerLevel.Info(Root.DPlayer.Level).Energy;

    public override void DataLoad()
    {
        ServerEnergy.Instance.OnEnergyChange -= OnEnergyChange; // a load may have broken off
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

    /// <summary>Asks in the middle of play, while the player goes on.</summary>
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

    /// <summary>Eats something. The caller books it; the energy itself comes as a push.</summary>
    public void AddEnergyByItem(int itemId, Action<List<Response.Item>>? suc)
    {
        Spend<Response.GameAddEnergyByItem>((ok, error) => ServerEnergy.Instance.AddEnergyByItem(itemId, ok, error),
            reply => suc?.Invoke(reply.itemChange ?? []), isOverlayFirst: true);
    }

    /// <summary>Gathers a herb of the map for energy. The caller books what it brings and costs.</summary>
    public void CollectHerb(int building, Action<List<Response.Item>>? suc, System.Action? fail) => Ask<Response.GameCollectHerb>(
        (ok, error) => ServerEnergy.Instance.CollectHerb(building, ok, error),
        reply => suc?.Invoke(reply.itemChange ?? []), isOverlayFirst: true, failed: fail);

    /// <summary>The same for ore.</summary>
    public void CollectOre(int building, Action<List<Response.Item>>? suc, System.Action? fail) => Ask<Response.GameCollectOre>(
        (ok, error) => ServerEnergy.Instance.CollectOre(building, ok, error),
        reply => suc?.Invoke(reply.itemChange ?? []), isOverlayFirst: true, failed: fail);

    /// <summary>Something has cost energy. What is left comes as a push, but only after the reply, and the next thing may begin at once.</summary>
    /// <param name="before">The energy when it was asked for: once the push is there, nothing is taken off twice.</param>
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
