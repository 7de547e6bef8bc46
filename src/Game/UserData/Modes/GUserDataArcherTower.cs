/// <summary>The time that the team may stay on the archer tower. It is counted here and reported to the server now and then.</summary>
public class GUserDataArcherTower(GUserData root) : GUserDataBase(root)
{
    int _sync_time;

    /// <summary>For how many seconds the team may stay on the tower this time.</summary>
    public int RemingTime { get; private set; }

    /// <summary>For how many seconds the team has been on the tower this time.</summary>
    public int UseTime { get; private set; }

    public int ShowRemindTime() => RemingTime - UseTime;

    public override void DataClear()
    {
        RemingTime = 0;
        UseTime = 0;
        _sync_time = 0;
        IsInSync = false;
    }

    public override void SyncServer()
    {
        if (!IsInSync && UseTime > _sync_time) Report(UseTime);
    }

    /// <summary>Asks the server for how long the team may stay on the archer tower of the current map, and counts from 0 again.</summary>
    public void Start(System.Action? ac) => Ask<Response.GuardTowerTimeGet>(
        (ok, error) => ServerArcherTower.Instance.GetTime(Root.CurrentMapID, ok, error), reply =>
        {
            Data.ArcherTowerRemindTime = reply.ArcherTowerRemindTime;
            RemingTime = reply.ArcherTowerRemindTime;
            UseTime = 0;
            _sync_time = 0;
        }, then: ac);

    /// <summary>Counts one second. True when the time is up.</summary>
    public bool CountTime() => ++UseTime >= RemingTime;

    public void End(System.Action? ac = null) => SyncServer();

    void Report(int used)
    {
        int more = used - _sync_time;
        (IsInSync, _sync_time) = (true, used);
        Tell<Response.GuardTowerTimeUpdate>(
            (ok, error) => ServerArcherTower.Instance.ChangeTime(more, ok, error), reply =>
            {
                Data.ArcherTowerRemindTime = reply.ArcherTowerRemindTime;
                IsInSync = false;
            }, _ => (IsInSync, _sync_time) = (false, _sync_time - more));
    }
}
