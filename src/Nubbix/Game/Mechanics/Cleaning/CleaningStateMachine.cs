using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.Properties.Visualizers;
using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Mechanics.Cleaning;

/// <summary>The tweezers go to a spot, then the player pulls it off, until there is none left.</summary>
public sealed class CleaningStateMachine(Container container, IRemoteConfigService remoteConfig, VivarokInstance vivarok) : BaseStateMachine<BaseState>, IInitializable
{
    private readonly InvokableEvent<Dirt> _onCleaningStart = new();
    private readonly InvokableEvent<Dirt> _onCleaningEnd = new();

    /// <summary>The tweezers find the next spot by themselves.</summary>
    public bool IsAutoClick { get; } = remoteConfig.GetValue("isCleaningAutoClick").BoolValue;

    public Event<Dirt> OnCleaningStart => _onCleaningStart;

    /// <summary>The spot has come off if it isn't attached any more.</summary>
    public Event<Dirt> OnCleaningEnd => _onCleaningEnd;

    protected override Container Container => container;

    public void Initialize() => SetDefault();
    public override void SetDefault() => SetState(BaseState.GetStateCreator<DirtyPickState>());

    public void InvokeStartCleaning(Dirt dirt)
    {
        vivarok.StateMachine!.ProcessInput(new BodyInteractionInput());
        _onCleaningStart.Invoke(dirt);
    }

    public void InvokeEndCleaning(Dirt dirt)
    {
        vivarok.StateMachine!.ProcessInput(new BodyInteractionEndInput());
        _onCleaningEnd.Invoke(dirt);
    }
}
