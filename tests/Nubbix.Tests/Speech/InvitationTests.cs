using Nubbix.Game.Activities;
using Nubbix.Game.Services.Bootstrap;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Tests.Home;
using Nubbix.Tests.Pet;
using Nubbix.UI.Speech;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Speech;

public sealed class InvitationTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void The_microphone_is_requested_once_and_can_be_refused_at_once()
    {
        var shippedTuning = ("recordAndSpeechPermissionRequests", "1");
        using (var game = new PetGame(_folder.Path, tuning: shippedTuning))
        {
            game.Host.Game.Microphone.State = SenseState.Off;
            Assert.True(game.Host.RunUntil(() => IsAsked(game), mostSeconds: 2));
            game.Host.Run(0.6);
            game.Host.Game.Input.Press(Key.Back);
            game.Host.Run(2);
            Assert.False(IsAsked(game));
        }
        using var morning = new PetGame(_folder.Path, tuning: shippedTuning);
        morning.Host.Game.Microphone.State = SenseState.Off;
        Assert.False(morning.Host.RunUntil(() => IsAsked(morning), 30, 0.1f));

        static bool IsAsked(PetGame game) => game.Resolve<QueueNavigator>(NavigatorId.RootModals).Current is PermissionRequestModal;
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_dismissed_invitation_returns_in_later_sessions_until_the_player_speaks(int type)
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
                    // complete the squishing lesson, or its tutorial hand would take priority over the invitation to talk
                    container.Resolve<ITutorialService>().SetStepCompleted(TutorialStep.Squishing);
                }));
            visit(game);
        }
    }

    [Fact]
    public void The_invitation_leaves_with_the_microphone()
    {
        using var game = InvitingGame();
        game.Host.Game.Microphone.State = SenseState.Missing;
        game.Host.Run(0.5);
        Assert.False(IsInvited(game));
    }

    [Fact]
    public void The_invitation_does_not_cover_the_expanded_side_panel()
    {
        using var game = InvitingGame();
        var (bubble, panel) = (game.Home.Root.GetInChildren<RecordAndSpeechBubble>().Single(), game.Home.Root.GetInChildren<SideButtonsPanel>().Single());
        Assert.True(game.Host.RunUntil(() => bubble.Rect.Scale.X > 0.9f, mostSeconds: 2));
        game.Host.Do(panel.Open);
        game.Host.Run(0.5);
        Assert.Equal(0, bubble.Rect.Scale.X);
        game.Host.Do(panel.Close);
        Assert.True(game.Host.RunUntil(() => bubble.Rect.Scale.X > 0.9f, mostSeconds: 2));
    }

    /// <summary>A new player has tasks and eggs waiting, and has just allowed the microphone.</summary>
    [Fact]
    public void A_new_player_sees_one_prompt_at_a_time()
    {
        using var game = new PetGame(tuning: ("skipTutorial", "false"));
        new Newcomer(game).FollowUntil(TutorialStep.EnergyContext);
        new Speaker(game).Allow();
        while (game.TakeGift())
            game.Host.Run(1);
        var (player, seen, together) = (new Player(game), new HashSet<string>(), 0);
        for (var moment = 0; moment < 400; moment++)
        {
            game.Host.Run(0.1);
            string[] prompts = [.. Prompts()];
            seen.UnionWith(prompts);
            // allow a short overlap while one prompt fades out
            together = prompts.Length > 1 ? together + 1 : 0;
            Assert.True(together < 5, string.Join(" and ", prompts));
        }
        Assert.Superset(new HashSet<string> { "hand", "invitation" }, seen);

        IEnumerable<string> Prompts()
        {
            if (player.Wish != GameActivityType.None)
                yield return "bubble";
            if (game.Home.Root.GetInChildren<HelpingHand>().Any(hand => hand.IsShown))
                yield return "hand";
            if (game.Home.Root.GetInChildren<RecordAndSpeechBubble>().Any(bubble => bubble.Rect.Scale.X > 0.5f))
                yield return "invitation";
        }
    }

    private static PetGame InvitingGame()
    {
        var game = new PetGame(change: container => container.Resolve<SignalBus>().Subscribe<GameBootstrappedSignal>(() =>
        {
            container.Resolve<ITutorialService>().Reopen();
            container.Resolve<ITutorialService>().SetStepCompleted(TutorialStep.Squishing);
        }));
        new Speaker(game).Allow();
        Assert.True(IsInvited(game));
        return game;
    }

    private static bool IsInvited(PetGame game) => Skip(game) is not null;

    private static Button? Skip(PetGame game) =>
        game.Resolve<QueueNavigator>(NavigatorId.RootModals).Current is MicrophoneTutorialModal modal ? modal.CloseButton
        : game.Home.Root.GetInChildren<RecordAndSpeechBubble>().SingleOrDefault(bubble => bubble.IsActive)?.SkipButton;
}
