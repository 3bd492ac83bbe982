using Nubbix.Game.Services.Bootstrap;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Tests.Pet;
using Nubbix.UI.Speech;

namespace Nubbix.Tests.Speech;

public sealed class InvitationTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void The_pet_asks_once_whether_it_may_hear_and_not_as_soon_as_the_player_comes()
    {
        var asOutsideOfTests = ("recordAndSpeechPermissionRequests", "1");
        using (var game = new PetGame(_folder.Path, tuning: asOutsideOfTests))
        {
            game.Host.Game.Microphone.State = SenseState.Off;
            game.Host.Run(60, 0.1f);
            Assert.False(IsAsked(game));
            game.Host.Run(120, 0.1f);
            Assert.True(IsAsked(game));
            game.Host.Game.Input.Press(Key.Back);
            game.Host.Run(2);
            Assert.False(IsAsked(game));
        }
        using var morning = new PetGame(_folder.Path, tuning: asOutsideOfTests);
        morning.Host.Game.Microphone.State = SenseState.Off;
        Assert.False(morning.Host.RunUntil(() => IsAsked(morning), 300, 0.1f));

        static bool IsAsked(PetGame game) => game.Resolve<QueueNavigator>(NavigatorId.RootModals).Current is PermissionRequestModal;
    }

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
                change: container => container.Resolve<SignalBus>().Subscribe<GameBootstrappedSignal>(() =>
                {
                    container.Resolve<ITutorialService>().Reopen();
                    // else its hand speaks first
                    container.Resolve<ITutorialService>().SetStepCompleted(TutorialStep.Squishing);
                }));
            visit(game);
        }
    }

    private static bool IsInvited(PetGame game) => Skip(game) is not null;

    private static Button? Skip(PetGame game) =>
        game.Resolve<QueueNavigator>(NavigatorId.RootModals).Current is MicrophoneTutorialModal modal ? modal.CloseButton
        : game.Home.Root.GetInChildren<RecordAndSpeechBubble>().SingleOrDefault(bubble => bubble.IsActive)?.SkipButton;
}
