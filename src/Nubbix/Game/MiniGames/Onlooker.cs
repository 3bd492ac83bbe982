using System.Numerics;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.Input;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.Game.MiniGames;

/// <summary>The pet looks on: it follows the player's hand, that far from the camera, and bounces for joy.</summary>
public sealed class Onlooker(Camera camera, float gazeDistance) : Component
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

    [Inject] private readonly Input _input = null!;

    private VivarokView View => Node.Get<VivarokView>()!;

    public void Cheer() => View.Animator.Actions.Play(Bounce);

    protected override void OnUpdate() =>
        View.GazeTarget!.WorldPosition = camera.ScreenRay(_input.Hover).At(gazeDistance);
}
