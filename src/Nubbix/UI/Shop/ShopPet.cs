/*
 * Shows the pet behind the counter with its speech bubble, and a bell that shakes when clicked.
 * ShopPet's Template creates _pet, so it must run before Greet or Serve. The pet starts with
 * Waving, and Serve changes it to Serving after one greeting. ShopScreen calls Greet as it
 * disappears, which plays Waving again.
 */
using System.Numerics;
using Nubbix.Game.Vivarok.View;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.UI.Shop;

/// <summary>The pet behind the shop counter. It waves when the shop opens and closes, and its eyes follow the pointer.</summary>
public sealed class ShopPet : Component
{
    /// <summary>
    /// Both the length of the Waving clip and the delay in Serve, so the pet waves for one full
    /// loop before it serves.
    /// </summary>
    private const float Greeting = 2.4f;

    private static readonly AnimationClip<Dial> Waving = new("Waving", Greeting, (pose, t) =>
    {
        Smile(pose);
        // The times 1.2, 0.6 and 2.4 fit into the 2.4-second clip 2, 4 and 1 times. Keep them
        // whole fractions of Greeting, so that the loop's end meets its start.
        pose[Dial.MouthOpen] = 0.35f + 0.1f * Swell(t, 1.2f);
        pose[Dial.LeftArmUp] = 0.85f + 0.2f * Wave(t, 0.6f);
        pose[Dial.LeanLeft] = 0.06f * Wave(t, Greeting);
    }) { Loops = true };

    private static readonly AnimationClip<Dial> Serving = new("Serving", 4, (pose, t) =>
    {
        Smile(pose);
        pose[Dial.MouthClosed] = 0.8f;
        pose[Dial.LeanLeft] = 0.05f * Wave(t, 4);
    }) { Loops = true };

    private StagePet _pet = null!;

    public RectNode Template()
    {
        var gaze = new StageGaze(new Vector3(0, 4.4f, 14));
        _pet = new StagePet(Waving) { Gaze = new Node("Gaze", gaze), ScaleWithHat = 0.9f };
        // the picture omits the pet's lower body, which is behind the counter
        var picture = new Tableau(new Vector2(660, 460), new Node("Pet", _pet) { Angles = new Vector3(0, -8, 0) }, _pet.Gaze) { Middle = new Vector2(0, 4.4f), Span = 6.1f }.Template().On(246, 374);
        // The picture contains the gaze's node, and the gaze needs the picture, so the gaze is
        // created first and gets the picture here.
        gaze.Picture = picture;
        var words = new RectNode("Bubble", Look.Sheet(42, lip: 5),
            Caption.Template("shop/hello", new Label { Size = 32, Color = Look.Ink, Wraps = true }).Stretch(18, 12, 18, 8)).Sized(288, 112).On(556, 226);
        var tail = Icon.Template("bubble-tail", Look.Panel, 62).On(454, 286);
        tail.Angles = new Vector3(0, 0, -14);
        return new RectNode("Pet", this, picture, tail, words);
    }

    public void Greet() => _pet.Play(Waving);

    protected override void OnStart() => Waits.Forget(Serve);

    private async Task Serve()
    {
        await Waits.Delay(Greeting);
        _pet.Play(Serving);
    }

    /// <summary>
    /// Sets the face dials that both clips share, so the smile stays the same when one clip follows
    /// the other.
    /// </summary>
    private static void Smile(Pose<Dial> pose) =>
        (pose[Dial.Smile], pose[Dial.CheeksUp], pose[Dial.Brows], pose[Dial.LowerLids]) = (1, 0.7f, 0.4f, 0.3f);
}

/// <summary>A decorative bell that rings and shakes when clicked.</summary>
public sealed class ShopBell : Component
{
    [Inject] private readonly Tweens _tweens = null!;

    public static RectNode Template() =>
        new RectNode("Bell", new ShopBell(), new Button(), new ButtonSound { ButtonSoundSourceId = "shopBell" }, new Image { Picture = "pictures/shop/bell", KeepsAspect = true }).Sized(92, 92);

    /// <summary>
    /// Only the shake is started here. The sound comes from the ButtonSound in Template, whose id
    /// must match the one in ShopInstaller.
    /// </summary>
    protected override void OnWake() => Node.Get<Button>()!.Clicked += () => _tweens.Shake(Node, 5, 0.5f);
}
