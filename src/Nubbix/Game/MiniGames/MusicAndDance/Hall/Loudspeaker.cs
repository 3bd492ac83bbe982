namespace Nubbix.Game.MiniGames.MusicAndDance.Hall;

/// <summary>Pulses the loudspeaker's scale on every beat.</summary>
public sealed class Loudspeaker(MusicAndDanceMusicPlayer music, Tweens tweens) : Component
{
    protected override void OnWake() => music.OnBeat.AddListener(() => tweens.Punch(Node, 0.05f, 0.25f));
}
