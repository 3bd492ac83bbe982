using System.Numerics;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.UI.Offers;

/// <summary>Shows outfits as a fan of cards that the player flips through. The next card swings out to its side and then to the front.</summary>
public sealed class ListingChests : Component
{
    private const float AnimationDuration = 0.2f;
    private const float Angle = 5.5f, Offset = 88;
    private const float Foot = 836, FrontFoot = 848, FrontScale = 1.125f;
    private const float StepOut = 250, StepOutAngle = 15;

    /// <summary>
    /// The cards, front one first. Of the others, the first half fans out to the right and the second half to the left, where the last card lies next to the front
    /// one.
    /// </summary>
    private readonly List<Card> _cards;
    private readonly RectNode[] _dots;
    private bool _isTurning;

    [Inject] private readonly Tweens _tweens = null!;

    public ListingChests(IReadOnlyList<ChestConfig> chests, Predicate<ChestConfig> isOwned)
    {
        _cards = [.. chests.Select((chest, number) => new Card(chest, number, isOwned(chest)))];
        _dots = [.. chests.Select((chest, place) => new RectNode("Dot", new Image { Radius = 9 }).On(360 + (place - (chests.Count - 1) / 2f) * 28, 924))];
    }

    public ChestConfig Front => _cards[0].Chest;

    public RectNode Template() => new("Fan", [this, .. _cards.Select(card => card.Node)]) { SizeDelta = Camera.Screen };

    /// <summary>Returns the arrows and page dots, for the panel that covers the cards' lower ends.</summary>
    public IEnumerable<RectNode> Arrows()
    {
        if (_cards.Count < 2)
            yield break;
        yield return Arrow("left", -1).On(212, 924);
        yield return Arrow("right", 1).On(508, 924);
        foreach (var dot in _dots)
            yield return dot;
    }

    protected override void OnWake()
    {
        foreach (var (index, card) in _cards.Index())
            card.Place(RestOf(index));
        ShowFront();
    }

    private RectNode Arrow(string icon, int side)
    {
        var arrow = RoundButton.Template(icon, icon);
        arrow.Get<Button>()!.Clicked += () => Waits.Forget(Flip(side));
        return arrow;
    }

    /// <summary>Flips the fan: 1 brings the next card on the right to the front, -1 the next on the left.</summary>
    private async Task Flip(int side)
    {
        if (_isTurning)
            return;
        _isTurning = true;
        var (from, to) = side > 0 ? (0, _cards.Count - 1) : (_cards.Count - 1, 0);
        var next = _cards[side > 0 ? 1 : ^1];
        var moved = _cards[from];
        _cards.RemoveAt(from);
        _cards.Insert(to, moved);

        foreach (var (index, card) in _cards.Index().Skip(1))
            _ = Move(card, RestOf(index));
        await Move(next, new Pose(side * StepOut, FrontFoot, -side * StepOutAngle, 1));
        ShowFront();
        await Move(next, RestOf(0));
        _isTurning = false;
    }

    private void ShowFront()
    {
        // draw order: the right side from the outside in, then the left side, and the front card on top
        foreach (var card in _cards.Index().OrderBy(card => card.Index == 0 ? 2 : SideOf(card.Index) > 0 ? 0 : 1).ThenByDescending(card => Math.Abs(SideOf(card.Index))))
            card.Item.Node.SiblingIndex = _cards.Count - 1;
        foreach (var card in _cards)
        {
            card.Name.IsActive = card == _cards[0];
            var dot = _dots[card.Number];
            (dot.Get<Image>()!.Color, dot.SizeDelta) = card == _cards[0] ? (Look.Level, new Vector2(30, 18)) : (Look.Off, new Vector2(18));
        }
    }

    private Pose RestOf(int index) => index == 0 ? new(0, FrontFoot, 0, FrontScale) : new(SideOf(index) * Offset, Foot, -SideOf(index) * Angle, 1);

    /// <summary>A card's position in the fan, in steps from the centre; negative is left.</summary>
    private int SideOf(int index) => index <= _cards.Count / 2 ? index : index - _cards.Count;

    private Tween Move(Card card, Pose to)
    {
        var from = card.Now;
        return _tweens.To(card.Node, 0, 1, AnimationDuration, part => card.Place(new(
            float.Lerp(from.X, to.X, part), float.Lerp(from.Y, to.Y, part), float.Lerp(from.Angle, to.Angle, part), float.Lerp(from.Scale, to.Scale, part))));
    }

    private readonly record struct Pose(float X, float Y, float Angle, float Scale);

    /// <summary>One card of the fan, with its pivot at the bottom edge.</summary>
    private sealed class Card
    {
        private static readonly Vector2 Size = new(256, 384);

        public Card(ChestConfig chest, int number, bool isOwned)
        {
            (Chest, Number) = (chest, number);
            Name = Caption.Template(chest.FullNameLocalizationKey, new Label { Size = 29, Color = Look.Ink, Fits = true }).Sized(226, 44).In(0, -140);
            Node = new RectNode(chest.Id, new RectNode("Card", new Surface { Color = Look.Panel, Lip = chest.CardColor.Shade(), Radius = 38, HasShine = false },
                new RectNode("Face", new Surface { Color = chest.CardColor, Radius = 29, HasShadow = false, HasShine = false, LipHeight = 0 }).Stretch(10, 10, 10, 10),
                new RectNode("Look", new Image { Picture = chest.PreviewSpriteReference, KeepsAspect = true }).Sized(250, 266).In(0, 30), Name) { SizeDelta = Size }.In(0, Size.Y / 2));
            if (isOwned)
                Node.Find("Card")!.Add(Icon.Template("check", Look.Energy, 56).In(88, 152));
        }

        public ChestConfig Chest { get; }
        public int Number { get; }
        public RectNode Node { get; }
        public RectNode Name { get; }
        public Pose Now { get; private set; }

        public void Place(Pose pose)
        {
            Now = pose;
            Node.On(360 + pose.X, pose.Y);
            (Node.Angles, Node.Scale) = (new Vector3(0, 0, pose.Angle), new Vector3(pose.Scale));
        }
    }
}
