using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.Home;
using Nubbix.Game.Vivarok.View;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.Game.MiniGames;

/// <summary>The pet as a spectator. It bounces when it cheers, and its eyes follow a point under the pointer at a given distance from the camera.</summary>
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

    private readonly Camera _camera;
    private readonly float _gazeDistance;

    [Inject] private readonly Input _input = null!;

    private Onlooker(Camera camera, float gazeDistance) => (_camera, _gazeDistance) = (camera, gazeDistance);

    private VivarokView View => Node.Get<VivarokView>()!;

    /// <summary>Creates the pet in its current outfit.</summary>
    public static Node Template(Content content, Camera camera, float gazeDistance)
    {
        var gaze = new Node("Gaze");
        var view = new VivarokView(content.Load<Model>(HomeStage.PetModel)) { GazeTarget = gaze };
        return new Node("Pet", view, new CustomizationSetup(), new Onlooker(camera, gazeDistance), gaze);
    }

    public void Cheer() => View.Animator.Actions.Play(Bounce);

    protected override void OnUpdate() =>
        View.GazeTarget!.WorldPosition = _camera.ScreenRay(_input.Hover).At(_gazeDistance);
}
