using Nubbix.Game.Services.Bootstrap;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Tests.Pet;
using Nubbix.UI.Speech;

namespace Nubbix.Tests.Speech;

public sealed class InvitationTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Who_waves_it_away_is_invited_another_day_until_he_speaks(int type)
    {
        Visit(game =>
        {
            Assert.False(IsInvited(game));
            new Speaker(game).Allow();
            Assert.True(IsInvited(game));
            game.Host.Click(Skip(game)!.Rect.MiddleOnScreen);
            game.Host.Run(2);
            Assert.False(IsInvited(game));
        });
        Visit(game =>
        {
            var speaker = new Speaker(game);
            game.Host.Run(2);
            Assert.True(IsInvited(game));
            speaker.Say(Speaker.Words("Hello!"));
            game.Host.Run(2);
            Assert.False(IsInvited(game));
            Assert.True(game.Resolve<ITutorialService>().IsStepCompleted(TutorialStep.RecordAndSpeech));
        });

        void Visit(Action<PetGame> visit)
        {
            using var game = new PetGame(_folder.Path, tuning: ("recordAndSpeechTutorialType", $"{type}"),
                change: container => container.Resolve<SignalBus>().Subscribe<GameBootstrappedSignal>(() => container.Resolve<ITutorialService>().Reopen()));
            visit(game);
        }
    }

    private static bool IsInvited(PetGame game) => Skip(game) is not null;

    private static Button? Skip(PetGame game) =>
        game.Resolve<QueueNavigator>(NavigatorId.RootModals).Current is MicrophoneTutorialModal modal ? modal.CloseButton
        : game.Home.Root.GetInChildren<RecordAndSpeechBubble>().SingleOrDefault(bubble => bubble.IsActive)?.SkipButton;
}
