namespace Mosslight.Engine;

/// <summary>
/// Turns the bytes of an asset into an object. <see cref="AssetLoader{T, TDecoded}.Decode"/> runs on a worker and touches nothing
/// shared; <see cref="AssetLoader{T, TDecoded}.Finish"/> runs on the main thread, as graphics and sound need it.
/// </summary>
public abstract class AssetLoader
{
    public abstract bool Reads(string kind);

    /// <summary>The loader for the other assets that an asset of this kind is made of; none where it stands alone.</summary>
    public virtual AssetLoader? ForNeeds => null;

    internal abstract object DecodeAny(AssetEntry entry, byte[] data);
    internal abstract object FinishAny(AssetEntry entry, object decoded, object[] needs);
    internal abstract object? StandInFor(string key);
    internal abstract void FreeAny(object asset);
}

/// <typeparam name="TDecoded">What the worker hands to the main thread.</typeparam>
public abstract class AssetLoader<T, TDecoded> : AssetLoader where T : class where TDecoded : notnull
{
    protected abstract TDecoded Decode(AssetEntry entry, byte[] data);

    /// <param name="needs">The assets that this one is made of, in the order in which the entry names them.</param>
    protected abstract T Finish(AssetEntry entry, TDecoded decoded, object[] needs);

    /// <summary>Makes what is shown in place of an asset that is missing or damaged; null where nothing can be.</summary>
    protected virtual T? StandIn(string key) => null;
    protected virtual void Free(T asset) { }

    internal sealed override object DecodeAny(AssetEntry entry, byte[] data) => Decode(entry, data);
    internal sealed override object FinishAny(AssetEntry entry, object decoded, object[] needs) =>
        Finish(entry, (TDecoded)decoded, needs);
    internal sealed override object? StandInFor(string key) => StandIn(key);
    internal sealed override void FreeAny(object asset) => Free((T)asset);
}

/// <summary>Loads assets that a worker can make completely, so that nothing is left for the main thread.</summary>
public sealed class PlainLoader<T>(Func<string, bool> reads, Func<AssetEntry, byte[], T> decode) : AssetLoader<T, T>
    where T : class
{
    public override bool Reads(string kind) => reads(kind);
    protected override T Decode(AssetEntry entry, byte[] data) => decode(entry, data);
    protected override T Finish(AssetEntry entry, T decoded, object[] needs) => decoded;
}
