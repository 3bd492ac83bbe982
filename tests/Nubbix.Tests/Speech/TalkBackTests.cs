using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Speech;
using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Services.Ads;
using Nubbix.Tests.Pet;
using Nubbix.UI.Rewards;
using Nubbix.UI.Speech;
using NWaves.Features;

namespace Nubbix.Tests.Speech;

public class TalkBackTests
{
    private const int Rate = Microphone.Rate;

    [Theory]
    [InlineData("Hello! How are you?", "en", 0.003f, 1)]
    [InlineData("I love you, little monster!", "en-us+f3", 0, 1)]
    [InlineData("Hi!", "en+m3", 0.01f, 1)]
    [InlineData("Hello! How are you?", "en+f5", 0.0005f, 0.03f)]
    [InlineData("Hello! How are you?", "en", 0.003f, 0.5f, 0.1f)]
    public void The_pet_repeats_speech_an_octave_higher_at_any_microphone_level_and_offset(string words, string voice, float noise, float loudness, float offset = 0)
    {
        using var game = new PetGame();
        var speaker = new Speaker(game) { Noise = noise, Offset = offset };
        speaker.Allow();
        var said = Speaker.Words(words, voice);
        speaker.Say([.. said.Select(sample => (short)(sample * loudness))]);
        var seconds = said.Length / (double)Rate;
        var heard = Listen(game, 2 * seconds + 2.5);

        var (spoken, repeated) = (TrimSilence([.. said.Select(sample => sample / 32768f)]), TrimSilence(heard));
        Assert.InRange(repeated.Start / (double)Rate - spoken.End / (double)Rate, 0.5, 2);
        Assert.Equal(spoken.Length / (double)Rate, repeated.Length / (double)Rate, 0.15);
        Assert.InRange(PitchOf(repeated.Sound) / PitchOf(spoken.Sound), 1.85, 2.15);
        Assert.InRange(Assert.Single(speaker.Phrases).Duration, spoken.Length / (float)Rate, spoken.Length / (float)Rate + 1);
        Assert.IsType<IdleState>(game.Machine.CurrentState);
    }

    [Theory]
    [InlineData("noise")]
    [InlineData("typing")]
    [InlineData("dance-1")]
    [InlineData("sleep")]
    [InlineData("plank")]
    public void The_pet_ignores_noise_and_music_and_repeats_the_next_phrase(string sound)
    {
        using var game = new PetGame();
        var speaker = new Speaker(game);
        speaker.Allow();
        speaker.Say(sound switch
        {
            "noise" => Bursts(8, every: 4, length: 3),
            "typing" => Bursts(8, every: 0.17, length: 0.02),
            _ => Tune(game.Resolve<Content>().Load<AudioClip>($"sounds/music/{sound}"), 14),
        });
        game.Host.Run(18);
        Assert.Empty(speaker.Phrases);
        Assert.IsType<IdleState>(game.Machine.CurrentState);

        speaker.Say(Speaker.Words("Hello! How are you?"));
        game.Host.Run(6);
        Assert.Single(speaker.Phrases);
    }

    [Fact]
    public void A_hum_that_begins_while_the_player_speaks_spoils_one_answer_at_most()
    {
        using var game = new PetGame();
        var speaker = new Speaker(game) { Noise = 0.001f };
        speaker.Allow();
        var words = Speaker.Words("Hello! How are you?");
        // the words every 4 s, and from 0.5 s on a hum of 150 Hz
        speaker.Say([.. Enumerable.Range(0, 40 * Rate).Select(i => (short)(words.ElementAtOrDefault(i % (4 * Rate)) / 2 + (i > Rate / 2 ? 500 * Math.Sin(i * Math.Tau * 150 / Rate) : 0)))]);
        game.Host.Run(40);
        Assert.InRange(speaker.Phrases.Count, 4, 10);
        Assert.All(speaker.Phrases.Skip(1), phrase => Assert.InRange(phrase.Duration, 0.5, 4));
    }

    [Theory]
    [InlineData("a shout", true)]
    [InlineData("a long shout that falls", true)]
    [InlineData("a long note", false)]
    [InlineData("a clap", false)]
    [InlineData("silence", false)]
    public void A_shout_is_a_voice_and_a_long_note_is_not(string sound, bool isVoice)
    {
        var random = new Random(1);
        float[] heard = sound switch
        {
            "a shout" => [.. Vowel(0.5), .. new float[Rate / 2]],
            "a long shout that falls" => [.. Vowel(2, pitch: 480, fall: 0.3), .. new float[Rate / 2]],
            "a long note" => [.. Vowel(3), .. new float[Rate / 2]],
            "a clap" => [.. Enumerable.Range(0, Rate / 10).Select(i => (random.NextSingle() - 0.5f) * MathF.Exp(-i / 500f)), .. new float[Rate / 2]],
            _ => new float[Rate],
        };
        Assert.Equal(isVoice, HumanVoice.IsIn(heard));

        // the pitch falls by this fraction over the last half second
        static IEnumerable<float> Vowel(double seconds, double pitch = 300, double fall = 0)
        {
            var phase = 0.0;
            for (var left = seconds; left > 0; left -= 1.0 / Rate)
            {
                phase += Math.Tau * pitch / Rate * (1 - fall * Math.Max(0, 1 - 2 * left));
                yield return (float)Enumerable.Range(1, 8).Sum(harmonic => Math.Sin(phase * harmonic) / (harmonic * 4));
            }
        }
    }

    [Fact]
    public void A_word_soon_after_a_click_is_repeated()
    {
        using var game = new PetGame();
        var speaker = new Speaker(game);
        speaker.Allow();
        speaker.Say([.. Bursts(0.1, every: 0.1, length: 0.02), .. new short[(int)(1.3 * Rate)], .. Speaker.Words("Hello! How are you?")]);
        game.Host.Run(8);
        Assert.Single(speaker.Phrases);
    }

    [Fact]
    public void The_microphone_is_off_during_modals_and_videos_and_sleep_and_without_focus()
    {
        using var game = new PetGame();
        var speaker = new Speaker(game);
        speaker.Allow();
        var modals = game.Resolve<QueueNavigator>(NavigatorId.RootModals);
        var words = Speaker.Words("Hello! How are you? I love you, little monster.");

        Interrupt(() => modals.Enqueue<SettingsModal>(), () => modals.Dequeue());
        Interrupt(() => Command.Create<FallAsleep>(game.Home.Container).Execute(), () => Command.Create<WakeUp>(game.Home.Container).Execute());
        Interrupt(() => game.Resolve<SignalBus>().Fire(new RewardedShowSignal()), () => game.Resolve<SignalBus>().Fire(new RewardedShownSignal()));
        Interrupt(() => game.Host.Game.SetFocus(false), () => game.Host.Game.SetFocus(true));

        Assert.Empty(speaker.Phrases);

        void Interrupt(Action begin, Action end)
        {
            speaker.Say(words);
            game.Host.Run(1);
            Assert.IsType<ListeningState>(game.Machine.CurrentState);
            game.Host.Do(begin);
            game.Host.Run(0.1);
            Assert.False(speaker.Microphone.IsUsed);
            Assert.Equal(0, speaker.Microphone.Cut(0, speaker.Microphone.Position).Samples.ToArray().Max());
            game.Host.Run(6);
            Assert.IsNotType<ListeningState>(game.Machine.CurrentState);
            game.Host.Do(end);
            game.Host.Run(3);
            Assert.True(speaker.Microphone.IsUsed);
        }
    }

    [Fact]
    public void Another_care_screen_discards_the_phrase_and_the_pet_listens_again()
    {
        using var game = new PetGame();
        var speaker = new Speaker(game);
        speaker.Allow();
        speaker.Say(Speaker.Words("Hello! How are you?"));
        game.Host.Run(1);
        Assert.IsType<ListeningState>(game.Machine.CurrentState);
        game.Host.Do(() => game.Resolve<SignalBus>().Fire(new TopLevelContextChangeRequestSignal(ContextType.Satiety)));
        game.Host.Run(0.2);
        Assert.IsType<IdleState>(game.Machine.CurrentState);
        speaker.Say([]);
        game.Host.Run(4);
        Assert.Empty(speaker.Phrases);

        speaker.Say(Speaker.Words("Hello! How are you?"));
        game.Host.Run(6);
        Assert.Single(speaker.Phrases);
    }

    [Fact]
    public void A_gift_that_becomes_due_while_the_player_speaks_waits_for_the_pets_answer()
    {
        using var game = new PetGame();
        var speaker = new Speaker(game);
        speaker.Allow();
        speaker.Say(Speaker.Words("Hello! How are you?"));
        game.Host.Run(1);
        game.Host.Do(() => _ = game.Resolve<IGifts>().GiveWhenFree(new SoapLevelReward()));
        Assert.True(game.Host.RunUntil(() => game.Resolve<StackNavigator>(NavigatorId.RootScreens).Current is PresenterScreen));
        Assert.Single(speaker.Phrases);
        Assert.IsType<IdleState>(game.Machine.CurrentState);
    }

    [Fact]
    public void Touching_the_pet_before_it_speaks_discards_the_phrase()
    {
        using var game = new PetGame();
        var speaker = new Speaker(game);
        speaker.Allow();
        speaker.Say(Speaker.Words("Hello!"));
        var machine = game.Home.Container.Resolve<AudioRepeaterStateMachine>();
        Assert.True(game.Host.RunUntil(() => machine.CurrentState is RecordingState));
        game.Host.IsExpecting = null;
        var phrase = new TaskCompletionSource<AudioClip?>();
        game.Host.Do(() => machine.SetState(container => container.Create<SpeechingState>(phrase.Task, false)));
        game.Host.Do(() => game.Machine.ProcessInput(new BodyInteractionInput()));
        game.Host.Step();
        phrase.SetResult(AudioClip.Silence);
        speaker.Say([]);
        game.Host.Run(3);
        Assert.Empty(speaker.Phrases);
    }

    [Theory]
    [InlineData("false", TutorialStep.EnergyContext)]
    [InlineData("true", TutorialStep.Squishing)]
    public void An_allowed_microphone_stays_off_until_the_lessons_before_talking_are_completed(string isAfterSquishing, TutorialStep last)
    {
        using var game = new PetGame(tuning: [("skipTutorial", "false"), ("recordAndSpeechPermissionAfterSquishing", isAfterSquishing)]);
        var speaker = new Speaker(game);
        speaker.Allow();
        Assert.False(speaker.Microphone.IsUsed);
        game.Host.Do(() => game.Resolve<ITutorialService>().SetStepCompleted(last));
        game.Host.Run(1);
        game.TakeGifts();
        game.Host.Run(1);
        Assert.True(speaker.Microphone.IsUsed);
    }

    [Fact]
    public void A_home_that_opens_on_another_care_screen_listens_from_the_first_visit_to_the_mood_screen()
    {
        using var game = new PetGame();
        game.Host.Do(() => Command.Create<ApplyMainGameState>(game.Host.Game.Container, ContextType.Satiety).Execute());
        game.Host.Run(3);
        var speaker = new Speaker(game);
        speaker.Allow();
        foreach (var (need, isListening) in new[] { (ContextType.Satiety, false), (ContextType.Mood, true), (ContextType.Satiety, true) })
        {
            game.Host.Do(() => game.Resolve<SignalBus>().Fire(new TopLevelContextChangeRequestSignal(need)));
            game.Host.Run(2);
            Assert.Equal(isListening, speaker.Microphone.IsUsed);
        }
    }

    /// <summary>Runs the game and returns the left channel of its audio output.</summary>
    private static float[] Listen(PetGame game, double seconds) => [.. game.Host.Listen(seconds).Where((_, i) => i % 2 == 0)];

    private static short[] Tune(AudioClip clip, int seconds)
    {
        var samples = clip.Samples.ToArray();
        return [.. Enumerable.Range(0, seconds * Rate).Select(i => samples[(int)((long)i * clip.OwnRate / Rate) * clip.Channels])];
    }

    private static short[] Bursts(double seconds, double every, double length)
    {
        var random = new Random(1);
        return [.. Enumerable.Range(0, (int)(seconds * Rate)).Select(i => i / (double)Rate % every < length ? (short)random.Next(-9000, 9000) : (short)0)];
    }

    /// <summary>Trims the parts below a tenth of the peak level from both ends.</summary>
    private static (int Start, int End, int Length, float[] Sound) TrimSilence(float[] sound)
    {
        var limit = sound.Max(MathF.Abs) / 10;
        Assert.True(limit > 0.01f, "nothing is heard");
        var (start, end) = (Array.FindIndex(sound, sample => MathF.Abs(sample) > limit), Array.FindLastIndex(sound, sample => MathF.Abs(sample) > limit));
        return (start, end, end - start, sound[start..end]);
    }

    private static float PitchOf(float[] sound)
    {
        var loudness = sound.Average(sample => sample * sample);
        var found = new List<float>();
        for (var at = 0; at + 2048 < sound.Length; at += 512)
        {
            if (sound.Skip(at).Take(2048).Average(sample => sample * sample) > loudness && Pitch.FromYin(sound, Rate, at, at + 2048, 60, 900, 0.2f) is > 0 and var pitch)
                found.Add(pitch);
        }
        found.Sort();
        return found[found.Count / 2];
    }
}
