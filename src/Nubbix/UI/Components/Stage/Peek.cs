using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.View;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.UI;

/// <summary>Shows the pet peeking over a panel's top edge, with its paws on the edge. Its feet can also show below the panel.</summary>
public static class Peek
{
    /// <summary>Heights on the pet model, in world units. The panel hides the part between Knees and Chin; Top includes the feelers and a hat.</summary>
    private const float Knees = 0.95f, Chin = 1.72f, Top = 7.9f;

    /// <summary>The pet looks down at the panel's content.</summary>
    public static readonly AnimationClip<Dial> Watching = new("Watching", 1, (pose, _) =>
    {
        pose[Dial.Smile] = 1;
        pose[Dial.MouthOpen] = 0.45f;
        pose[Dial.CheeksUp] = pose[Dial.Brows] = 0.6f;
        pose[Dial.LookY] = -0.9f;
        pose[Dial.Absent] = 1;
    }) { Loops = true };

    /// <summary>For bad news: the pet looks at the player with raised brows.</summary>
    public static readonly AnimationClip<Dial> Puzzled = new("Puzzled", 4, (pose, t) =>
    {
        (pose[Dial.BrowsWorried], pose[Dial.Brows], pose[Dial.Pupils]) = (0.9f, 0.5f, 0.4f);
        (pose[Dial.MouthRound], pose[Dial.MouthOpen]) = (0.6f, 0.15f);
        pose[Dial.LeftFeelerDown] = 0.5f;
        pose[Dial.LeanLeft] = 0.12f + 0.05f * Wave(t, 4);
    }) { Loops = true };

    /// <summary>The pet can hardly keep its eyes open.</summary>
    public static readonly AnimationClip<Dial> Drowsy = new("Drowsy", 5, (pose, t) =>
    {
        var yawn = Hold(t, 0.6f, 1.6f, 2.6f, 3.4f);
        (pose[Dial.BrowsWorried], pose[Dial.LowerLids], pose[Dial.FeelersDown], pose[Dial.Absent]) = (0.8f, 0.2f, 0.6f, 1);
        pose[Dial.Lids] = 0.6f + 0.2f * yawn;
        pose[Dial.MouthRound] = 0.3f + 0.6f * yawn;
        pose[Dial.MouthOpen] = 0.1f + 0.4f * yawn;
    }) { Loops = true };

    /// <summary>
    /// Returns the elements to add to the panel before its content. x (the pet's offset) and the positions of the props (things) are in world units, with +x to the
    /// left. isOnly hides the pet in the home scene meanwhile. Choose a scale that leaves room for a tall hat above the panel.
    /// </summary>
    public static IEnumerable<RectNode> Over(Vector2 panel, AnimationClip<Dial> clip, ICustomizationProfileProvider? clothes = null, float scale = 0.66f, float x = 0,
        bool hasFeet = false, bool isOnly = true, params IReadOnlyList<Node> things)
    {
        yield return Part(Chin, Top, edge: 1, [Pet(clothes), .. things]);
        if (hasFeet)
            yield return Part(0, Knees, edge: 0, [Pet(clothes)]);
        foreach (var side in new[] { -1, 1 })
        {
            var paw = Paw.Template(58 + 56 * scale);
            (paw.Anchor, paw.AnchoredPosition) = (new Vector2(0.5f, 1), new Vector2((side * 2.35f - x) * scale / Canvas.UnitsToWorld, 4));
            yield return paw;
        }

        Node Pet(ICustomizationProfileProvider? clothes) => new("Pet", new StagePet(clip, clothes)) { Position = new Vector3(x, 0, 0) };

        RectNode Part(float low, float high, int edge, IReadOnlyList<Node> stage)
        {
            var height = (high - low) * scale / Canvas.UnitsToWorld;
            var picture = new Tableau(new Vector2(panel.X, height), stage) { Middle = new Vector2(0, (low + high) / 2), Span = high - low }.Template();
            (picture.Anchor, picture.AnchoredPosition) = (new Vector2(0.5f, edge), new Vector2(0, edge == 1 ? height / 2 - 1 : -height / 2 - 5));
            if (isOnly)
                picture.Add(new HomePetHider());
            return picture;
        }
    }
}

/// <summary>Picture of a paw in the pet's current skin.</summary>
public sealed class Paw : Component
{
    private readonly Image _image = new() { KeepsAspect = true };

    [Inject] private readonly ICustomizationService _customization = null!;
    [Inject] private readonly Content _content = null!;

    public static RectNode Template(float size)
    {
        var paw = new Paw();
        return new RectNode("Paw", paw, paw._image).Sized(size, size);
    }

    protected override void OnWake() => _image.Sprite = _content.Load<Sprite>($"{_customization.CurrentProfile.Body!.PreviewSpriteReference}-paw");
}

/// <summary>Hides the pet in the home scene while a panel shows it. The two swap when the panel has half faded in or out.</summary>
public sealed class HomePetHider : Component
{
    [Inject] private readonly Scenes _scenes = null!;

    private bool _isHiding;

    private Node? Pet => _scenes.Find(HomeScene.Name)?.Root.Find("Vivarok");

    protected override void OnUpdate()
    {
        var wasHiding = _isHiding;
        _isHiding = Node.GetInParents<CanvasGroup>() is not { Alpha: < 0.5f };
        // hide the pet on every frame, because another panel that closes meanwhile shows it again. Show it only once, because another panel may be hiding it
        if (_isHiding || wasHiding)
            Pet?.IsActive = !_isHiding;
    }

    protected override void OnDestroy() => Pet?.IsActive = true;
}
