/*
 * Renders the pet, a podium, a light and a camera on a separate stage and shows the result as a
 * picture in the UI. OnWake builds the stage, and OnLateUpdate then refreshes the pet's scale and
 * moves the gaze node that the pet's view follows. The camera is fitted so that sizes on the stage
 * match UI units, which is what lets Lift convert heights directly.
 */
using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.Home;
using Nubbix.Game.Vivarok.View;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.UI.Rewards;

/// <summary>The pet cheering on a podium below a reward. It is rendered from an off-screen stage into a texture.</summary>
public sealed class CheeringPet : Component
{
    private const float Side = 540;
    private const int Pixels = 720;
    /// <summary>
    /// Height on the stage that the camera aims at. It is also the zero level for the gaze, so it
    /// corresponds to the centre of the picture.
    /// </summary>
    private const float Middle = 2.25f;
    private const float FullSize = 0.69f, SizeWithHat = 0.6f;

    private static readonly Vector3 Eye = new(0, 7.1f, 28.7f);

    private static readonly AnimationClip<Dial> Cheering = new("Cheering", 1.4f, (pose, t) =>
    {
        var beat = Swell(t, 0.7f);
        pose[Dial.Smile] = 1;
        pose[Dial.MouthOpen] = 0.45f + 0.2f * beat;
        pose[Dial.MouthWide] = 0.3f;
        pose[Dial.CheeksUp] = 0.8f;
        pose[Dial.Brows] = 0.9f;
        pose[Dial.FeelersUp] = 0.7f + 0.3f * beat;
        pose[Dial.ArmsUp] = 0.8f + 0.25f * beat;
        pose[Dial.Stretch] = 0.3f * beat;
        // Squash works against stretch: at beat 1 stretch is 0.3 and squash 0, at beat 0 stretch
        // is 0 and squash 0.12.
        pose[Dial.Squash] = 0.12f * (1 - beat);
        pose[Dial.LeanLeft] = 0.2f * Wave(t, 1.4f);
    }) { Loops = true };

    private readonly RenderTexture _picture = new(Pixels, Pixels);
    private readonly Node _gaze = new("Gaze") { Position = new Vector3(0, Middle, 20) };
    /// <summary>
    /// Created in OnWake, so Lift must not be set before then.
    /// </summary>
    private Node _pet = null!;
    private Node _stage = null!;

    [Inject] private readonly Content _content = null!;
    [Inject] private readonly ICustomizationService _customization = null!;

    /// <summary>The UI node that the pet looks at.</summary>
    public Node? Gift { get; set; }

    /// <summary>Relative scale of the pet: smaller with a hat, so that the hat doesn't cover the reward.</summary>
    public float Size => _customization.CurrentProfile.Hat is null ? 1 : SizeWithHat / FullSize;

    /// <summary>The pet's height above the podium, in UI units.</summary>
    public float Lift { set => _pet.Position = new Vector3(0, value * Canvas.UnitsToWorld, 0); }

    public RectNode Template() =>
        new("Pet", this, new RawImage { Texture = _picture, IsTouchable = false }) { SizeDelta = new Vector2(Side), AnchoredPosition = new Vector2(0, -365) };

    protected override void OnWake()
    {
        var view = new VivarokView(_content.Load<Model>(HomeStage.PetModel)) { GazeTarget = _gaze };
        var clothes = new CustomizationSetup();
        clothes.AddProvider(Container.Create<MainCustomizationProfileProvider>());
        _pet = new Node("Pet", view, clothes);
        var way = Eye - new Vector3(0, Middle, 0);
        // The view angle makes the picture's 540 UI units span the same world length at the pet's
        // distance. Changing Side or Eye keeps the scale right, as both enter the formula.
        var camera = new Camera { Target = _picture, FieldOfView = float.RadiansToDegrees(2 * MathF.Atan(Side * Canvas.UnitsToWorld / 2 / way.Length())) };
        var podium = _content.Load<Model>("models/props/podium").Build("Podium", castsShadow: false);
        // The camera stands in front of the pet at positive z, so it is turned by 180 degrees and
        // tilted down by atan2(4.85, 28.7), about 9.6 degrees, to face Middle.
        _stage = SideStage.Add(this, _pet, podium, _gaze,
            new Node("Light", new Light { Reach = 5 }) { Position = new Vector3(0, 2, 0), Rotation = Light.FromAboveFront },
            new Node("Camera", camera) { Position = Eye, Angles = new Vector3(float.RadiansToDegrees(MathF.Atan2(way.Y, way.Z)), 180, 0) });
        view.Animator.Actions.Play(Cheering, 0);
    }

    /// <summary>
    /// The stage isn't part of the UI node that Template returns, so it is removed here together
    /// with the component.
    /// </summary>
    protected override void OnDestroy() => _stage.Destroy();

    protected override void OnLateUpdate()
    {
        // Set each frame, so putting on or removing a hat takes effect at once: 0.69 without a
        // hat, 0.6 with one.
        _pet.Scale = new Vector3(FullSize * Size);
        // Without a live gift the gaze stays where it was last, at first straight ahead.
        if (Gift is not { IsDestroyed: false } gift)
            return;
        // +x is right on the screen but left in the world
        var way = gift.WorldPosition - Node.WorldPosition;
        // A gift 1 unit to the right of this node and 3 above it puts the gaze at (-1, 5.25, 8).
        _gaze.Position = new Vector3(-way.X, Middle + way.Y, 8);
    }
}
