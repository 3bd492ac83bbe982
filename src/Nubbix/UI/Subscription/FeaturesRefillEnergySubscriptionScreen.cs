/*
 * Offers the player of a tired pet two ways on: watching a video or buying the subscription.
 * Template assembles the night scene, the countdown and the two option cards. OnWake then lets the
 * base class load Words, writes the texts and connects the video button, and OnStart sets the
 * stars twinkling. The page is also the customization provider for the pet in the scene, which is
 * how the pet gets its nightcap. OnWake and OnStart work on nodes that Template has put together,
 * so it must come first.
 */
using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.View;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.UI.Subscription;

/// <summary>Subscription page shown when the pet is too tired to play. It counts down how long the pet must sleep until it is rested.</summary>
public sealed class FeaturesRefillEnergySubscriptionScreen : PlayWallSub, ICustomizationProfileProvider
{
    private static readonly HatConfig Nightcap = new("nightcap") { PrefabReference = "models/props/nightcap" };
    private static readonly (float X, float Y, float Size)[] Stars = [(70, 130, 34), (180, 60, 24), (640, 260, 38), (54, 330, 26), (130, 470, 30), (610, 440, 24)];

    /// <summary>Looping animation: the pet yawns, dozes off and wakes with a start.</summary>
    private static readonly AnimationClip<Dial> Yawning = new("Yawning", 6, (pose, t) =>
    {
        // The yawn ends at 4 seconds, just when the doze begins. Nothing eases the doze back
        // before the clip repeats at 6 seconds, and this jump is the start with which the pet
        // wakes.
        var yawn = Hold(t, 0.4f, 1.6f, 3, 4);
        var doze = Ramp(t, 4, 5.6f);
        (pose[Dial.LowerLids], pose[Dial.BrowsWorried], pose[Dial.ArmsBelly], pose[Dial.Slump]) = (0.2f, 0.9f, 1, 0.2f + 0.2f * doze);
        // The lids reach 0.7 at the height of the yawn (0.55 + 0.15) and 0.9 in a full doze (0.55
        // + 0.35).
        pose[Dial.Lids] = 0.55f + 0.15f * yawn + 0.35f * doze;
        pose[Dial.MouthRound] = 0.3f + 0.6f * yawn;
        pose[Dial.MouthOpen] = 0.1f + 0.4f * yawn;
        pose[Dial.Brows] = 0.2f + 0.4f * yawn;
    }) { Loops = true };

    private readonly Label _title = new() { Size = 52, Color = Look.Ink, Fits = true };
    private readonly Label[] _names = [.. Enumerable.Range(0, 2).Select(_ => new Label { Size = 38, Color = Look.Ink, Align = Align.Left, Fits = true })];
    private readonly RectNode _night = new RectNode("Night").Stretch();
    private readonly RectNode _watch = TextButton.Template("Watch", "store/price", Look.Mood);

    [Inject] private readonly ICustomizationService _customization = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private RectNode _watchCard = null!;

    /// <summary>
    /// The with expression makes a copy in which just the hat differs, so the player's own profile
    /// keeps its hat. It is built anew on each read and so follows the current profile.
    /// </summary>
    public CustomizationProfile Profile => _customization.CurrentProfile with { Hat = Nightcap };

    /// <summary>
    /// Makes PressAdsButton call Modal.Pass after a rewarded video on the play wall, instead of
    /// Modal.Close.
    /// </summary>
    protected override bool ClosesAfterAdvert => false;

    public override RectNode Template()
    {
        _night.Add(Sunburst.Template(320, "B7A5F7", "7B68D6", "43379A", 0.03f));
        foreach (var (x, y, size) in Stars)
            _night.Add(Thing.Template("star", size).On(x, y));
        _night.Add(Thing.Template("moon", 120).On(120, 220));
        _night.Add(Pieces.Picture("offers/sleep-letter", 56, 56).On(500, 150));
        _night.Add(Pieces.Picture("offers/sleep-letter", 76, 76).On(560, 90));

        ((RectNode)_watch.Find("Text")!).SetLeftOffset(60);
        // Fills the space that the text's left offset of 60 leaves free: on the button, 204 wide,
        // the icon ends at about -43 and the text starts at -42.
        _watch.Add(Icon.Template("play", Color.White, 41).In(-64, 2));
        _watchCard = OptionCard(0, "offers/screen", BodyText("sub/play-now"), _watch).On(360, 898);
        var rested = new Label { Size = 26, Font = Font.Body, Color = Pieces.Soft, Fits = true };
        // The timer and its label must sit on the same node, because EnergyRefillTimer looks for
        // the label on its own node.
        return Page(_night, Sleeper().On(360, 300), Pieces.Card(724, 840, Color.Hex("F4EEFB"), 56).On(360, 1060), Pieces.Text(_title, 640).On(360, 704),
            new RectNode("Rested", rested, new EnergyRefillTimer()).Sized(640, 40).On(360, 762), _watchCard,
            OptionCard(1, "offers/parcel", BodyText("sub/play-now"), SubButton, Pieces.Text(NearText, 200)).On(360, 1066), Pieces.Line("sub/practice", 25, 640).On(360, 1176));
    }

    protected override void OnWake()
    {
        // Must come first: the base class sets Words, which is null until then.
        base.OnWake();
        _title.Text = Word(Words.Title, "sub/tired");
        string[] keys = ["sub/watch", "shop/parcel"];
        // FeaturesDesc may be missing or shorter than two entries. The text is then null, and Word
        // gets the key as the default.
        for (var i = 0; i < keys.Length; i++)
            _names[i].Text = Word(Words.FeaturesDesc?.ElementAtOrDefault(i), keys[i]);
        // Only hides the card; the subscription card below keeps its place.
        _watchCard.IsActive = Words.ShowTwoButtons;
        _watch.Priced(Word(Words.AdsButtonText, "shop/video"));
        _watch.Get<Button>()!.Clicked += () => Waits.Forget(PressAdsButton);
    }

    protected override void OnStart()
    {
        // different periods, so that the stars twinkle out of sync
        foreach (var (i, star) in _night.Children.Where(child => child.Name == "star").Index())
            _tweens.ScaleTo(star, 0.7f, 2 + 0.3f * i).Ease(Ease.InOutSine).Loop(backAndForth: true);
    }

    private RectNode Sleeper()
    {
        // Passes the page as the profile provider, so the pet is dressed according to Profile.
        var pet = new Node("Pet", new StagePet(Yawning, this)) { Scale = new Vector3(0.74f) };
        return new Tableau(new Vector2(800), new Node("Bed", pet, Cloud(0, -1.25f, 0, 2), Cloud(4.6f, -1.5f, 1, 1.5f), Cloud(-4.6f, -1.4f, 1, 1.5f),
            new Node("Pillow", new Prop("props/pillow")) { Position = new Vector3(0, 0.78f, 1.7f), Angles = new Vector3(0, 0, 7), Scale = new Vector3(0.82f) })) { Middle = new Vector2(0, 2.6f) }.Template();

        static Node Cloud(float x, float y, float z, float scale) => new("Cloud", new Prop("sky/cloud")) { Position = new Vector3(x, y, z), Scale = new Vector3(scale) };
    }

    /// <summary>
    /// place is the index in _names of the card's heading, whose text OnWake sets later. With a
    /// term the button moves up from 2 to 17, so that its lower edge is at -27 and the term fits
    /// below it at -48.
    /// </summary>
    private RectNode OptionCard(int place, string picture, RectNode story, RectNode button, RectNode? term = null)
    {
        var card = Pieces.Card(656, 154);
        card.Add(Pieces.Picture(picture, 146, 116).In(-246, 2));
        card.Add(Pieces.Text(_names[place], 230).In(-46, 22));
        card.Add(story.In(-46, -24));
        card.Add(button.Sized(204, 88).In(208, term is null ? 2 : 17));
        if (term is not null)
            card.Add(term.In(208, -48));
        return card;
    }

    /// <summary>
    /// Has the same width and alignment as the card's heading, so both lines start at the same left
    /// edge.
    /// </summary>
    private static RectNode BodyText(string key) => Pieces.Line(key, 26, 230, Align.Left);
}
