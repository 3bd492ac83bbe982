using Nubbix.Game.Activities;
using Nubbix.Game.Services.Bootstrap;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Tests.Home;
using Nubbix.Tests.Pet;
using Nubbix.UI.Speech;

namespace Nubbix.Tests.Speech;

public sealed class InvitationTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void The_pet_asks_once_whether_it_may_hear_and_can_be_refused_at_once()
    {
        var asOutsideOfTests = ("recordAndSpeechPermissionRequests", "1");
        using (var game = new PetGame(_folder.Path, tuning: asOutsideOfTests))
        {
            game.Host.Game.Microphone.State = SenseState.Off;
            Assert.True(game.Host.RunUntil(() => IsAsked(game), mostSeconds: 2));
            game.Host.Run(0.6);
            game.Host.Game.Input.Press(Key.Back);
            game.Host.Run(2);
            Assert.False(IsAsked(game));
        }
        using var morning = new PetGame(_folder.Path, tuning: asOutsideOfTests);
        morning.Host.Game.Microphone.State = SenseState.Off;
        Assert.False(morning.Host.RunUntil(() => IsAsked(morning), 30, 0.1f));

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

    /// <summary>A newcomer has tasks to look at and eggs to open, and has just allowed the pet to hear him.</summary>
    [Fact]
    public void On_the_first_evening_he_is_called_to_one_thing_at_a_time()
    {
        using var game = new PetGame(tuning: ("skipTutorial", "false"));
        new Newcomer(game).FollowUntil(TutorialStep.EnergyContext);
        new Speaker(game).Allow();
        while (game.TakeGift())
            game.Host.Run(1);
        var (player, heard, together) = (new Player(game), new HashSet<string>(), 0);
        for (var moment = 0; moment < 400; moment++)
        {
            game.Host.Run(0.1);
            string[] callers = [.. Callers()];
            heard.UnionWith(callers);
            // one fades out while the next one comes
            together = callers.Length > 1 ? together + 1 : 0;
            Assert.True(together < 5, string.Join(" and ", callers));
        }
        Assert.Superset(new HashSet<string> { "hand", "invitation" }, heard);

        IEnumerable<string> Callers()
        {
            if (player.Wish != GameActivityType.None)
                yield return "bubble";
            if (game.Home.Root.GetInChildren<HelpingHand>().Any(hand => hand.IsShown))
                yield return "hand";
            if (game.Home.Root.GetInChildren<RecordAndSpeechBubble>().Any(bubble => bubble.Rect.Scale.X > 0.5f))
                yield return "invitation";
        }
    }

    private static bool IsInvited(PetGame game) => Skip(game) is not null;

    private static Button? Skip(PetGame game) =>
        game.Resolve<QueueNavigator>(NavigatorId.RootModals).Current is MicrophoneTutorialModal modal ? modal.CloseButton
        : game.Home.Root.GetInChildren<RecordAndSpeechBubble>().SingleOrDefault(bubble => bubble.IsActive)?.SkipButton;
}
