using Nubbix.Game.Services.GameStats;
using Nubbix.Game.Services.Properties;

namespace Nubbix.Game.Contexts.ContextController;

public readonly record struct ContextChangeEventInfo(
    ContextType CurrentContextType, ContextType OldContextType, int CurrentContextIndex, int OldContextIndex, bool IsChangedByButtons, AbstractProperty? Property);

/// <summary>Fired when the open context is activated, that is, when the player starts caring for its need, for example by feeding the pet.</summary>
public readonly record struct ContextActivatedSignal;
public readonly record struct ContextDeactivatedSignal;

/// <summary>Requests a switch to a context, from any feature. The callback runs once the context has been entered.</summary>
public sealed record TopLevelContextChangeRequestSignal(ContextType Type, bool IsSwitchedByUser = true, Action<Container>? Callback = null);

/// <summary>Switches between the care contexts of the home, one of which is always current. Each change fires ContextChangeEventInfo on the signal bus.</summary>
public sealed class ContextControlSystem(
    ContextControlSystemSettings settings, Container container, SignalBus signals, IPropertiesService properties, IGameStatsService stats, Waits waits,
    [Inject(ContextControlSystem.InitialContextId)] ContextType initialContext = ContextType.None) : IInitializable
{
    public const string InitialContextId = "ContextControlSystem/INITIAL_CONTEXT_ID";

    private bool _isContextActivated;

    /// <summary>The sub-context in which the current context opened, such as Washing for Hygiene. The player may since have moved to another.</summary>
    private ContextType _start;
    private Task _entering = Task.CompletedTask;

    public int CurrentIndex { get; private set; } = -1;
    public ContextInstance? CurrentContext => CurrentIndex < 0 ? null : settings.ContextInstances[CurrentIndex];
    public AbstractProperty? Property => CurrentContext is { } context ? PropertyOf(context.ContextType) : null;

    public bool IsNextAvailable => settings.IsLooped || CurrentIndex + 1 < settings.ContextInstances.Count;
    public bool IsPrevAvailable => settings.IsLooped || CurrentIndex > 0;

    public void Initialize()
    {
        if (settings.ActivateDefaultAutomatically)
            waits.Forget(ActivateDefault());
        signals.Subscribe<TopLevelContextChangeRequestSignal>(OnRequested);
    }

    public Task ActivateDefault()
    {
        var initial = initialContext == ContextType.None ? -1 : IndexOf(initialContext);
        CurrentIndex = initial < 0 ? settings.DefaultContext : initial;
        _isContextActivated = false;
        return Enter();
    }

    public Task ActivateNextContext() => ChangeContext(CurrentIndex + 1, true);
    public Task ActivatePrevContext() => ChangeContext(CurrentIndex - 1, true);

    public Task ActivateSpecificContext(ContextType type, bool byUi) =>
        IndexOf(type) is >= 0 and var index ? ChangeContext(index, byUi) : Task.CompletedTask;

    /// <summary>Switches to the context at an index. An index out of range wraps around if settings.IsLooped is true, and is clamped otherwise.</summary>
    public Task ChangeContext(int newContextIndex, bool isByUi)
    {
        var count = settings.ContextInstances.Count;
        var index = settings.IsLooped ? MathExtensions.Modulo(newContextIndex, count) : Math.Clamp(newContextIndex, 0, count - 1);
        // completes even if entering failed: only the call that started it reports the error
        if (index == CurrentIndex)
            return Task.WhenAny(_entering);

        var (old, oldIndex) = (CurrentContext?.ContextType ?? ContextType.None, CurrentIndex);
        CurrentIndex = index;
        signals.Fire(new ContextChangeEventInfo(CurrentContext!.ContextType, old, index, oldIndex, isByUi, Property));
        return Enter();
    }

    public void ActivateContext()
    {
        _isContextActivated = true;
        signals.Fire<ContextActivatedSignal>();
    }

    public void DeactivateContext() => signals.Fire<ContextDeactivatedSignal>();

    /// <summary>Enters the current context after the previous transition has finished. A request superseded by a later one is skipped.</summary>
    private Task Enter() => _entering = EnterAfter(_entering, CurrentContext!);

    private async Task EnterAfter(Task earlier, ContextInstance context)
    {
        await Task.WhenAny(earlier);
        if (context != CurrentContext)
            return;
        var isActivated = _isContextActivated;
        _isContextActivated = false;
        var entered = context.ChangeContext(container, isActivated);
        _start = stats.CurrentContextPropertyType;
        await entered;
    }

    private int IndexOf(ContextType type) => settings.ContextInstances.Select(context => context.ContextType).ToList().IndexOf(type);

    private AbstractProperty? PropertyOf(ContextType type) =>
        Enum.TryParse<PropertyType>(type.ToString(), out var property) ? properties.PropertiesSet.Get(property) : null;

    private void OnRequested(TopLevelContextChangeRequestSignal request)
    {
        if (IndexOf(request.Type) >= 0)
            waits.Forget(Answer(request));
    }

    private async Task Answer(TopLevelContextChangeRequestSignal request)
    {
        // requesting the context that is already open returns to the sub-context in which it opened
        if (request.Type == CurrentContext?.ContextType && _entering.IsCompleted && stats.CurrentContextPropertyType != _start)
            await Enter();
        await ActivateSpecificContext(request.Type, request.IsSwitchedByUser);
        request.Callback?.Invoke(container);
    }
}
