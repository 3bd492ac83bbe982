/*
 * Supplies a navigator with an instance of a requested screen type and takes it back when the
 * screen closes. GetInstanceFor reuses an idle pooled instance if there is one and otherwise
 * builds a screen through Create. ReleaseInstance hides a pooled screen for the next request and
 * destroys the node of any other.
 */
namespace Corvadel.Navigation.Base;

/// <summary>Creates screens from their templates, and pools the poolable ones for reuse.</summary>
public abstract class BaseScreensInstancesManager<TScreen>(Container container, ScreenTemplates templates, RectNode transformRoot) where TScreen : BaseScreen
{
    /// <summary>
    /// Keyed by the exact screen type. Items stay listed while in use, so a pool grows only when
    /// none is free: with two open, a third request builds a third.
    /// </summary>
    private readonly Dictionary<Type, List<ScreenInstancePoolItem<TScreen>>> _poolsMap = [];

    public T GetInstanceFor<T>(Container? scope, Action<Container>? contextDecorator) where T : TScreen
    {
        if (_poolsMap.GetValueOrDefault(typeof(T))?.Find(item => !item.InUse) is { } free)
        {
            // The free screen is already built, so a decorator's bindings would come too late for
            // it. Throwing before SetInUse leaves the item free.
            if (contextDecorator is not null)
                throw new InvalidOperationException($"Context decorator cannot be applied to poolable screen instance {typeof(T).FullName}");
            SetInUse(free, true);
            return (T)free.Instance;
        }

        var screen = Create<T>(scope ?? container, contextDecorator);
        if (screen.IsPoolable)
        {
            if (!_poolsMap.TryGetValue(typeof(T), out var pool))
                _poolsMap[typeof(T)] = pool = [];
            var item = new ScreenInstancePoolItem<TScreen>(screen);
            pool.Add(item);
            SetInUse(item, true);
        }
        return screen;
    }

    public void ReleaseInstance(TScreen screen)
    {
        var item = screen.IsPoolable ? _poolsMap.Values.SelectMany(pool => pool).FirstOrDefault(item => item.Instance == screen) : null;
        if (item is null)
            screen.Node.Destroy();
        else
            SetInUse(item, false);
    }

    private T Create<T>(Container scope, Action<Container>? contextDecorator) where T : TScreen
    {
        var template = templates.Find(typeof(T)) ?? throw new InvalidOperationException($"Cannot found screen of type: {typeof(T).FullName}");
        if (template.IsPoolable)
        {
            // a pooled screen is reused after it closes, so it must not depend on the container that is disposed on closing
            scope = container;
            if (contextDecorator is not null)
                throw new InvalidOperationException($"Context decorator cannot be applied to poolable screen instance: {typeof(T).FullName}");
        }

        // Must run before the factory, which may resolve what the decorator binds.
        contextDecorator?.Invoke(scope);
        var node = template.Make(scope);
        var screen = node.Get<T>() ?? throw new InvalidOperationException($"The template of {typeof(T).FullName} builds no such screen");
        screen.IsPoolable = template.IsPoolable;
        node.Container = scope;
        transformRoot.Add(node);
        return screen;
    }

    /// <summary>
    /// Changes the flag and the node's active state together, so a free item is hidden and a reused
    /// one is active again.
    /// </summary>
    private static void SetInUse(ScreenInstancePoolItem<TScreen> item, bool isInUse) => item.InUse = item.Instance.Node.IsActive = isInUse;
}
