/*
 * Checks the pet's speech and the music around it in the running game, by looking at audio
 * sources, the animator and the state machine after letting game time pass. Changes to the game go
 * through Host.Do, and Host.Run then gives fades and states time to settle. The music tests follow
 * one room source through sleep, focus changes and places with their own tune.
 */
using Nubbix.Game.BackgroundMusic;
using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Game.Vivarok.StateMachine.States;

namespace Nubbix.Tests.Pet;

public class VoiceTests
{
    [Fact]
    public void The_mouth_follows_the_speech_and_a_touch_stops_it()
    {
        using var game = new PetGame();
        var source = new AudioSource { Clip = game.Resolve<Content>().Load<AudioClip>("sounds/pet/phrase/squish-2") };
        game.Host.Do(() => game.Home.Root.Add(new Node("Voice", source)));
        var animator = game.Pet.View!.Animator;
        var opened = new List<float>();

        game.Host.Do(() => game.Machine.ProcessInput(new SpeakingInput(source, -40, 1.2f)));
        // The condition also records the mouth on each check, until the pet is idle again.
        Assert.True(game.Host.RunUntil(() =>
        {
            opened.Add(animator.GetFloat("OpenMouth"));
            return game.Machine.CurrentState is IdleState;
        }, 5));
        // The first five samples are left out, since a mouth that hasn't opened yet would pass as
        // one that closes between syllables.
        Assert.True(opened.Max() > 0.5f && opened.Skip(5).Take(60).Min() < 0.3f, "the mouth doesn't move");
        Assert.Equal(0, animator.GetFloat("OpenMouth"));

        game.Host.Do(() => game.Machine.ProcessInput(new SpeakingInput(source, -40, 1.2f)));
        game.Host.Run(0.2);
        game.Host.Do(() => game.Machine.ProcessInput(new BodyInteractionInput()));
        // Long enough to show that the speech doesn't resume and that the touch state isn't
        // replaced by idle.
        game.Host.Run(3);
        Assert.False(source.IsPlaying);
        Assert.IsType<BodyInteractionState>(game.Machine.CurrentState);
    }

    [Fact]
    public void Music_changes_for_sleep_pauses_without_focus_and_ends_on_the_last_requested_tune()
    {
        using var game = new PetGame();
        var source = game.Home.Container.Resolve<AudioSource>(BackgroundMusicInstaller.BackgroundMusicId);
        // Kept to tell the day's tune from the one for sleep later on.
        var day = source.Clip;
        Assert.True(source.IsPlaying);

        // lose focus in the middle of the fade between tunes
        Sleep();
        game.Host.Run(0.3);
        game.Host.Game.SetFocus(false);
        game.Host.Run(2);
        Assert.False(source.IsPlaying);
        game.Host.Game.SetFocus(true);
        game.Host.Run(1);
        Assert.True(source.IsPlaying && source.Clip != day);
        game.Host.Game.SetFocus(false);
        // No frame runs between losing focus and this check, so the pause has to be immediate,
        // even while a fade may be under way.
        Assert.False(source.IsPlaying);
        game.Host.Game.SetFocus(true);
        game.Host.Run(1.5);
        // The volume is checked too, because a source can be playing and yet be silent after an
        // interrupted fade.
        Assert.True(source.IsPlaying && source.Volume > 0.05f);

        Wake();
        // Each request comes 0.3 seconds after the last, before the change of tune is over. Only
        // the final one, for the day, may decide the clip.
        game.Host.Run(0.3);
        Sleep();
        game.Host.Run(0.3);
        Wake();
        game.Host.Run(3);
        Assert.Same(day, source.Clip);

        // after the pet wakes, the music stays off, even across a focus change, until the pet has finished listening to the microphone
        game.Host.Game.SetFocus(false);
        game.Host.Game.SetFocus(true);
        game.Host.Run(1.5);
        Assert.False(source.IsPlaying);
        var music = game.Home.Container.Resolve<IBackgroundMusicManager>();
        // Setting and clearing IsResting stands for the listening. The music has to play as soon
        // as it is cleared, without further frames.
        game.Host.Do(() => music.IsResting = true);
        game.Host.Do(() => music.IsResting = false);
        Assert.True(source.IsPlaying);

        // if the pet wakes while the window has no focus, the day's tune plays when the focus returns
        Sleep();
        game.Host.Run(2.5);
        game.Host.Game.SetFocus(false);
        Wake();
        game.Host.Run(1.5);
        Assert.False(source.IsPlaying);
        game.Host.Game.SetFocus(true);
        game.Host.Run(1.5);
        Assert.True(source.IsPlaying && source.Clip == day && source.Volume > 0.05f);

        // The command's task is dropped rather than awaited, because the test itself advances the
        // frames in which it goes on.
        void Sleep() => game.Host.Do(() => _ = Command.Create<FallAsleep>(game.Home.Container).Execute());
        void Wake() => game.Host.Do(() => _ = Command.Create<WakeUp>(game.Home.Container).Execute());
    }

    [Fact]
    public void The_room_music_pauses_while_another_place_plays_its_own()
    {
        using var game = new PetGame();
        var room = game.Home.Container.Resolve<AudioSource>(BackgroundMusicInstaller.BackgroundMusicId);
        var place = new Node("Garden", new PlaceMusic("sounds/music/garden"));
        game.Host.Do(() => game.Home.Root.Add(place));
        game.Host.Run(2);
        var tune = place.Get<AudioSource>()!;
        Assert.True(tune.IsPlaying && tune.Volume > 0.05f && !room.IsPlaying);

        game.Host.Game.SetFocus(false);
        game.Host.Run(0.1);
        Assert.False(tune.IsPlaying);
        game.Host.Game.SetFocus(true);
        game.Host.Run(0.1);
        // Regained focus must bring back only the garden's tune, not the room's, which was paused
        // for another reason.
        Assert.True(tune.IsPlaying && !room.IsPlaying);

        var next = new Node("Wardrobe", new PlaceMusic("sounds/music/wardrobe"));
        game.Host.Do(() => game.Home.Root.Add(next));
        game.Host.Run(2);
        // The place added last wins. Destroying it hands the music back to the garden, and
        // destroying that one hands it back to the room.
        Assert.True(next.Get<AudioSource>()!.IsPlaying && !tune.IsPlaying && !room.IsPlaying);
        game.Host.Do(next.Destroy);
        game.Host.Run(2);
        Assert.True(tune.IsPlaying && !room.IsPlaying);

        game.Host.Do(place.Destroy);
        game.Host.Run(2);
        Assert.True(room.IsPlaying && room.Volume > 0.05f);
    }
}
