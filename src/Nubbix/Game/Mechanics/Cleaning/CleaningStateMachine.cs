using System.Numerics;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.Properties.Visualizers;
using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Mechanics.Cleaning;

public readonly record struct CleaningEventData(Vector2 ScreenPos, Vector2 PointerDelta, Dirt Dirt);

/// <summary>Alternates between moving the tweezers to a dirt spot and letting the player pull it off.</summary>
public sealed class CleaningStateMachine(Container container, IRemoteConfigService remoteConfig, VivarokInstance vivarok) : BaseStateMachine<BaseState>, IInitializable
{
    private readonly InvokableEvent<CleaningEventData> _onCleaningStart = new();
    private readonly InvokableEvent<CleaningEventData> _onCleaning = new();
    private readonly InvokableEvent<CleaningEventData> _onCleaningEnd = new();

    /// <summary>Whether the tweezers move to the next spot without a tap.</summary>
    public bool IsAutoClick { get; } = remoteConfig.GetValue("isCleaningAutoClick").BoolValue;

    public Event<CleaningEventData> OnCleaningStart => _onCleaningStart;
    public Event<CleaningEventData> OnCleaning => _onCleaning;

    /// <summary>Raised when a pull ends. The spot was removed if its IsAttached is false.</summary>
    public Event<CleaningEventData> OnCleaningEnd => _onCleaningEnd;

    protected override Container Container => container;

    public void Initialize() => SetDefault();
    public override void SetDefault() => SetState(BaseState.GetStateCreator<DirtyPickState>());

    public void InvokeStartCleaning(CleaningEventData data)
    {
        vivarok.StateMachine!.ProcessInput(new BodyInteractionInput());
        _onCleaningStart.Invoke(data);
    }

    public void InvokeOnCleaning(CleaningEventData data) => _onCleaning.Invoke(data);

    public void InvokeEndCleaning(CleaningEventData data)
    {
        vivarok.StateMachine!.ProcessInput(new BodyInteractionEndInput());
        _onCleaningEnd.Invoke(data);
    }
}
