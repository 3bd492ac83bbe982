using Nubbix.Game.MiniGames.EggsRoom.States;

namespace Nubbix.Game.MiniGames.EggsRoom;

/// <summary>Shows the tutorial hand at the start of each step of opening an egg, and again when the player is idle.</summary>
public sealed class EggRoomTutorialManager(HelpingHand hand, EggsRoomStateMachine stateMachine, EggRoomStage stage) : IInitializable
{
    /// <summary>Seconds before the hand shows how to take an egg, how to open the one on the stand, and how to pull off its foil. The other steps begin with the hand.</summary>
    private const float TakeDelay = 3, OpenDelay = 0.7f, FoilDelay = 0.8f;

    public void Initialize()
    {
        Show(TakeDelay);
        stateMachine.OnStateChanged += state => Show(state switch
        {
            TakeEggState => TakeDelay,
            OpenWrapperState => FoilDelay,
            _ => 0,
        });
        stage.Taker.Taken += () => Show(OpenDelay);
    }

    private void Show(float delay)
    {
        if (stateMachine.CurrentState is ChocolateWrapperManualHummerState hammer)
            hand.DrawEight(() => hammer.Hint?.From);
        else
            hand.Drag(() => stateMachine.CurrentState?.Hint?.From, () => stateMachine.CurrentState?.Hint?.To, delay);
    }
}
