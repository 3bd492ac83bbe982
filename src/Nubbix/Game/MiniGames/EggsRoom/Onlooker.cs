using System.Numerics;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.Input;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.Game.MiniGames.EggsRoom;

/// <summary>The pet can't wait: it looks where something happens, and bounces with every piece that comes off.</summary>
public sealed class Onlooker : Component
{
    private static readonly AnimationClip<Dial> Bounce = new("Bounce", 0.7f, (pose, t) =>
    {
        var joy = Hold(t, 0, 0.1f, 0.5f, 0.7f);
        pose[Dial.Smile] = joy;
        pose[Dial.MouthOpen] = 0.6f * joy;
        pose[Dial.CheeksUp] = 0.6f * joy;
        pose[Dial.Brows] = 0.9f * joy;
        pose[Dial.ArmsUp] = 0.9f * joy;
        pose[Dial.FeelersUp] = 0.9f * joy;
        pose[Dial.Hop] = 0.9f * Arc(t, 0.08f, 0.4f);
        pose[Dial.Squash] = 0.3f * Arc(t, 0.45f, 0.2f);
    }) { FadeIn = 0.08f };

    [Inject] private readonly EggRoomStage _stage = null!;
    [Inject] private readonly Input _input = null!;

    private VivarokView View => Node.Get<VivarokView>()!;

    public void Cheer() => View.Animator.Actions.Play(Bounce);

    protected override void OnUpdate() =>
        View.GazeTarget!.WorldPosition = _stage.Camera.Camera.ScreenRay(_input.Hover).At(18);
}
