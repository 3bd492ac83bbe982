using Nubbix.Services.Scenes;

namespace Nubbix.Game.Contexts;

/// <summary>Maps contexts to the additive scenes that hold their props.</summary>
public sealed class GameContextsConfig(params (ContextType Type, string SceneName)[] typesToNames) : ScenesConfig<ContextType>(typesToNames);

/// <summary>Loads and unloads the contexts' scenes. Concurrent requests for a scene share one load.</summary>
public sealed class GameContextsLoader(GameContextsConfig config, IScenesService scenes, Waits waits) : IDisposable
{
    private readonly Dictionary<ContextType, Task> _loads = [];
    private ContextType? _only;

    public bool IsContextLoaded(ContextType type) => _loads.TryGetValue(type, out var load) && load.IsCompletedSuccessfully;

    /// <summary>Unloads the scenes of the other contexts, then loads the scene of the given context, unless the player has gone on to another one meanwhile.</summary>
    public async Task LoadOnly(ContextType type)
    {
        _only = type;
        if (IsContextLoaded(type))
            return;
        await UnloadAll();
        if (_only == type)
            await LoadContextOf(type);
    }

    public async Task LoadContextOf(ContextType type, Action<Container>? extraBindings = null)
    {
        // the player may have left the room while another context was still unloading
        waits.Owner.Token.ThrowIfCancellationRequested();
        if (!_loads.TryGetValue(type, out var load))
            _loads[type] = load = Load(type, extraBindings);
        try
        {
            await load;
        }
        catch
        {
            // drop the failed load, so that the next call retries
            if (_loads.GetValueOrDefault(type) == load)
                _loads.Remove(type);
            throw;
        }
    }

    public async Task UnloadContextOf(ContextType type)
    {
        if (!_loads.TryGetValue(type, out var load))
            return;
        await Task.WhenAny(load);
        if (!_loads.Remove(type) || config.GetSceneNameOf(type) is not { } name || !scenes.IsLoaded(name))
            return;
        await scenes.UnloadScene(name);
    }

    public Task UnloadAllContexts()
    {
        _only = null;
        return UnloadAll();
    }

    public void Dispose() => waits.Forget(UnloadAllContexts());

    private Task UnloadAll() => Task.WhenAll(_loads.Keys.ToArray().Select(UnloadContextOf));

    private Task Load(ContextType type, Action<Container>? extraBindings) =>
        config.GetSceneNameOf(type) is { } name && !scenes.IsLoaded(name) ? scenes.LoadScene(name, LoadMode.Additive, extraBindings) : Task.CompletedTask;
}

public static class GameContextsLoaderInstaller
{
    public static void Install(Container container, GameContextsConfig config) => container.Single<GameContextsLoader>(config);
}
