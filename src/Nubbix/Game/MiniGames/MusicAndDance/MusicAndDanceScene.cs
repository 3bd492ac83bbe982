using System.Numerics;
using Nubbix.Game.MiniGames.MusicAndDance.Hall;
using Nubbix.UI.MiniGames;

namespace Nubbix.Game.MiniGames.MusicAndDance;

/// <summary>Scene of the dance game: the player taps falling notes while friends dance.</summary>
public sealed class MusicAndDanceScene() : MiniGameScene("musicAndDanceScoreParameters", "musicAndDanceImpact")
{
    /// <summary>False, because the song goes on silently in a pause, and the friends dance to it.</summary>
    protected override bool StopsInPause => false;

    protected override void BuildGame(Scene scene)
    {
        var container = scene.Container;
        var music = container.Create<MusicAndDanceMusicPlayer>();
        container.Value(music);
        container.Single<MusicAndDanceModeProvider>();
        container.Single<MusicAndDanceCompanionsManager>();
        container.Single<MusicAndDanceSounds>();
        container.Single<MusicAndDanceAnalyticsManager>();
        container.Single<ScoreStages>("musicAndDanceStageScoreCount", 0.5);
        scene.Root.Add(new Node("Music", music));
        scene.Root.Add(DanceHall.Build(container, music));
        scene.Root.Add(new Node("Light", new Light { Reach = 9, Strength = 1.12f, Sky = new Color(0.84f, 0.8f, 1), Ground = new Color(1, 0.72f, 0.86f), Ambient = 0.6f })
            { Position = new Vector3(0, 3, -1), Rotation = Light.FromAboveFront });
        scene.Root.Add(new Node("Camera", new Camera { FieldOfView = 33, Near = 1, Far = 60, Background = Color.Hex("4531A8") })
            { Position = new Vector3(0, 12.6f, 24.5f), Angles = new Vector3(15.5f, 180, 0) });

        Overlay.Add(MusicSwitch.Template(container.Resolve<Content>(), music.GetMnDMusicStatus(), music.SetMnDMusicStatus, new Vector2(-58, -170)));
        var notes = MusicAndDanceUI.Template(Overlay);
        container.Value(notes.Get<MusicAndDanceUI>()!);
        scene.Root.Add(notes);
        container.AddGuide<MusicAndDanceTutorialManager>(scene.Root, idleSeconds: 2);
        MiniGamesTutorialInstaller.Install<TutorialMusicAndDanceScoreManager>(container, "tutorialMusicAndDanceScore");
    }
}
