using Nubbix.Game.BackgroundMusic;
using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Services.Permissions;
using Nubbix.Tests.Home;
using Nubbix.Tests.Pet;

namespace Nubbix.Tests.Speech;

public class TroubledTalkTests
{
    [Fact]
    public void Music_plays_while_the_microphone_is_unavailable_and_listening_resumes_when_it_returns()
    {
        using var game = new PetGame();
        var speaker = new Speaker(game);
        speaker.Allow();
        Assert.False(IsMusicHeard(game));

        speaker.Say(Speaker.Words("Hello! How are you?"));
        game.Host.Run(1);
        Assert.IsType<ListeningState>(game.Machine.CurrentState);
        foreach (var trouble in new[] { SenseState.Missing, SenseState.Refused })
        {
            speaker.Microphone.State = trouble;
            game.Host.Run(3);
            Assert.IsType<IdleState>(game.Machine.CurrentState);
            Assert.True(IsMusicHeard(game) && !speaker.Microphone.IsUsed);

            speaker.Microphone.State = SenseState.Off;
            game.Host.Run(2);
            Assert.False(IsMusicHeard(game));
            speaker.Say(Speaker.Words("Hello! How are you?"));
            game.Host.Run(6);
            Assert.Single(speaker.Phrases);
            speaker.Phrases.Clear();
        }

        var modals = game.Resolve<QueueNavigator>(NavigatorId.RootModals);
        foreach (var isOn in new[] { false, true })
        {
            game.Host.Do(() => modals.Enqueue<SettingsModal>());
            game.Host.Run(1);
            game.Host.Click(((RectNode)modals.Current!.Node.GetInChildren<ToggleButton>().Single(toggle => toggle.Node.Name == "Listening").Node).MiddleOnScreen);
            game.Host.Do(() => modals.Dequeue());
            game.Host.Run(2);
            Assert.Equal((!isOn, isOn), (IsMusicHeard(game), speaker.Microphone.IsUsed));
        }
    }

    [Fact]
    public void On_a_blacklisted_care_screen_the_microphone_is_off_and_music_plays()
    {
        using var game = new PetGame(tuning: ("audioRepeaterScreenBlacklist", "[\"SatietyScreen\"]"));
        var speaker = new Speaker(game);
        speaker.Allow();
        foreach (var (need, isListening) in new[] { (ContextType.Satiety, false), (ContextType.Energy, true) })
        {
            game.Host.Do(() => game.Resolve<SignalBus>().Fire(new TopLevelContextChangeRequestSignal(need)));
            game.Host.Run(2);
            Assert.Equal((!isListening, isListening), (IsMusicHeard(game), speaker.Microphone.IsUsed));
        }
    }

    [Fact]
    public void Continuous_speech_is_repeated_in_chunks_of_limited_length()
    {
        using var game = new PetGame();
        var speaker = new Speaker(game);
        speaker.Allow();
        speaker.Say(Endless(60));
        game.Host.Run(60);
        Assert.InRange(speaker.Phrases.Count, 2, 4);
        Assert.All(speaker.Phrases, phrase => Assert.InRange(phrase.Duration, 8, 11));
    }

    /// <summary>Combines random input with continuous speech.</summary>
    [Fact]
    public void Speech_during_random_input_never_breaks_the_home()
    {
        var seed = RandomRun.Seed;
        using var game = new PetGame(seed: seed, tuning: PetGame.CheapLevels);
        game.ReachLevel(3);
        var (speaker, visitor) = (new Speaker(game), new RandomHomePlayer(game, new Random(seed)));
        speaker.Allow();
        var words = Endless(60);
        for (var action = 1; action <= (RandomRun.IsLong ? 10_000 : 200); action++)
        {
            if (!speaker.IsSaying)
                speaker.Say(words);
            visitor.Act();
            if (action % 100 != 0)
                continue;
            visitor.SettleAndCheck($"seed {seed}, action {action}");
            if (!game.Resolve<IPermissionService>().GetPermissionStatus(PermissionType.Microphone))
                game.Host.Do(() => _ = game.Resolve<IPermissionService>().TryGetPermission(PermissionType.Microphone));
        }
        // the pet still repeats speech afterwards
        speaker.Phrases.Clear();
        speaker.Say(words);
        game.Host.Run(30);
        Assert.NotEmpty(speaker.Phrases);
    }

    private static bool IsMusicHeard(PetGame game) => game.Home.Container.Resolve<AudioSource>(BackgroundMusicInstaller.BackgroundMusicId) is { IsPlaying: true, Volume: > 0.05f };

    private static short[] Endless(double seconds)
    {
        var words = Speaker.Words("This is a very long story about a small creature that lived in a room with a window and a lamp, and it never ever stopped talking about all that it had seen.");
        return [.. Enumerable.Range(0, (int)(seconds * Microphone.Rate)).Select(i => words[i % words.Length])];
    }
}
