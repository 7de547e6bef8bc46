/// <summary>Windows that wait to open by themselves, one after the other.</summary>
public interface IPopQueue
{
    bool IsNeedPop { get; }

    /// <summary>While a story scene plays, nothing opens by itself.</summary>
    bool IsBlockPop { get; }

    /// <summary>The first in the queue. There must be one.</summary>
    UIManager.UIInfo PopUIInfo { get; }
    void RemovePopUIInfo();

    /// <summary>Whether a window may wait more than once. Closing it then answers for those behind it too.</summary>
    bool IsAllowContinuousPop(UIManager.UIName name);
}
