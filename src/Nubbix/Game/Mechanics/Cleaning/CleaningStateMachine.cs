using System.Numerics;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.Properties.Visualizers;
using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Mechanics.Cleaning;

public readonly record struct CleaningEventData(Vector2 ScreenPos, Vector2 PointerDelta, Dirt Dirt);

/// <summary>The tweezers go to a spot, then the player pulls it off, until there is none left.</summary>
public sealed class CleaningStateMachine(Container container, IRemoteConfigService remoteConfig, VivarokInstance vivarok) : BaseStateMachine<BaseState>, IInitializable
{
    private readonly InvokableEvent<CleaningEventData> _onCleaningStart = new();
    private readonly InvokableEvent<CleaningEventData> _onCleaning = new();
    private readonly InvokableEvent<CleaningEventData> _onCleaningEnd = new();

    /// <summary>The tweezers find the next spot by themselves.</summary>
    public bool IsAutoClick { get; } = remoteConfig.GetValue("isCleaningAutoClick").BoolValue;

    public Event<CleaningEventData> OnCleaningStart => _onCleaningStart;
    public Event<CleaningEventData> OnCleaning => _onCleaning;

    /// <summary>The spot has come off if it isn't attached any more.</summary>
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
