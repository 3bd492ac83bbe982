/*
 * Shares each loaded asset among its holders, keyed by type and content path. GetContainer starts
 * a load or joins the existing one and counts a holder; ReleaseContainer takes a holder away and
 * unloads the asset once neither holders nor live instances remain. Every GetContainer call
 * therefore needs its own release.
 */
namespace Nubbix.Services.Assets;

public sealed class AssetsService(Content content, Waits waits, Log log) : IAssetsService
{
    private const int MaxRetryDelay = 60;

    private readonly Dictionary<(Type Type, string Reference), Entry> _containers = [];
    /// <summary>
    /// Failed attempts since the last successful load, shared by all loads of this service.
    /// </summary>
    private int _exceptionsCount;

    public Task<AssetContainer<T>> GetContainer<T>(string reference) where T : class
    {
        // The entry is stored while its task may still be loading, so simultaneous requests share
        // one load.
        if (!_containers.TryGetValue((typeof(T), reference), out var entry))
            _containers[(typeof(T), reference)] = entry = new Entry(Load<T>(reference));
        entry.Holders++;
        // The cast holds because the type is part of the key.
        return (Task<AssetContainer<T>>)entry.Loading;
    }

    /// <summary>Releases one reference. The asset is unloaded when the last reference is released, unless instances of it still exist.</summary>
    public void ReleaseContainer<T>(AssetContainer<T> container) where T : class
    {
        if (!_containers.TryGetValue((typeof(T), container.Reference), out var entry) || !entry.Gave(container))
        {
            log.Error($"Cannot find container with provided ref {container.Reference}");
            return;
        }
        entry.Holders = Math.Max(0, entry.Holders - 1);
        // With instances left, the entry stays at zero holders. A later GetContainer can reuse it,
        // and a later release tries the unloading again.
        if (entry.Holders > 0 || container.RefsCount > 0)
            return;
        _containers.Remove((typeof(T), container.Reference));
        content.Release<T>(container.Reference);
    }

    /// <summary>Loads an asset, retrying a locked file after 2, 4, 8 … seconds (at most 60). A missing or corrupt file gets a placeholder at once.</summary>
    private async Task<AssetContainer<T>> Load<T>(string reference) where T : class
    {
        while (true)
        {
            try
            {
                var asset = await content.LoadOrThrow<T>(reference);
                _exceptionsCount = 0;
                return new(reference, asset);
            }
            catch (IOException problem)
            {
                log.Error(problem.Message, problem);
            }
            // The exponent grows before use, giving 2, 4, 8, 16, 32 and then 60 seconds.
            await waits.Delay(Math.Min(Math.Pow(2, ++_exceptionsCount), MaxRetryDelay));
        }
    }

    private sealed class Entry(Task loading)
    {
        public Task Loading => loading;
        public int Holders { get; set; }
        /// <summary>
        /// Compares by identity, so a container from an earlier, already unloaded entry is
        /// rejected. The completion check comes first because Result would block on a running load.
        /// </summary>
        public bool Gave<T>(AssetContainer<T> container) where T : class => loading is Task<AssetContainer<T>> { IsCompletedSuccessfully: true } done && done.Result == container;
    }
}
