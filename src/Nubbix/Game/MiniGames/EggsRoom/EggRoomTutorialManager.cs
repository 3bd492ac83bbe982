using Nubbix.Game.MiniGames.EggsRoom.States;

namespace Nubbix.Game.MiniGames.EggsRoom;

/// <summary>Shows the tutorial hand at the start of each step of opening an egg, and again when the player is idle.</summary>
public sealed class EggRoomTutorialManager(HelpingHand hand, EggsRoomStateMachine stateMachine, EggRoomStage stage) : IInitializable
{
    public void Initialize()
    {
        Show();
        stateMachine.OnStateChanged += _ => Show();
        stage.Taker.Taken += Show;
    }

    private void Show()
    {
        if (stateMachine.CurrentState is ChocolateWrapperManualHummerState hammer)
            hand.DrawEight(() => hammer.Hint?.From);
        else
            hand.Drag(() => stateMachine.CurrentState?.Hint?.From, () => stateMachine.CurrentState?.Hint?.To);
    }
}
