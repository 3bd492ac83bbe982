/*
 * Builds one canvas with rows and columns of sample widgets, each made by a small method that
 * returns its node. The buttons made by Button share one click handler, which updates Clicks,
 * Progress, Message and Praise, so a single click moves several widgets at once. Progress and
 * Praise are created during Build by Gauge and Bubbles. The components at the end supply what
 * those methods need: cards for the carousel, and pictures that are painted when their node wakes.
 */
using Nubbix.Effects.MagicCircle;
using Nubbix.Effects.Sparkle;
using Nubbix.UI;
using Nubbix.Utils;

namespace Nubbix.Play.Gallery;

/// <summary>A screen that shows every widget.</summary>
public sealed class WidgetGallery : SceneTemplate
{
    /// <summary>
    /// The text is also the counter's only storage: the click handler parses it and writes it back,
    /// so it must remain a whole number.
    /// </summary>
    public Label Clicks { get; } = new() { Text = "0", Size = 44, Color = Look.Ink };
    /// <summary>
    /// Null until Build reaches ScrollingRows. Cards, Progress and Praise are likewise set by the
    /// methods that build their widgets.
    /// </summary>
    public ScrollList List { get; private set; } = null!;
    public Carousel Cards { get; private set; } = null!;
    public ProgressBar Progress { get; private set; } = null!;
    public FloatingUIText Message { get; } = new();
    public DisappearingBubble Praise { get; private set; } = null!;

    public override void Build(Scene scene)
    {
        // The plain keys equal the texts passed to Button, which uses one string as node name and
        // text key. The {name} in the greeting matches the name property that Titles hands to
        // Caption.
        scene.Container.AddTexts(("gallery/greeting", "Hello, {name}!"), ("Play", "Play"), ("Feed", "Feed"), ("Wash", "Wash"));
        var root = scene.Root.Add(new RectNode("Canvas", new Canvas()));
        root.Add(Background());
        // Arguments are evaluated in order, so the buttons are made before Progress and Praise
        // exist. That works because the handler reads both properties when a click comes, not when
        // it is attached.
        root.Add(Column(
            Titles(),
            Row(16, Button("Play", Look.Mood), Button("Feed", Look.Food, new ComponentScaleAnimation()), Shining("Wash", Look.Water)),
            Row(24, Checkbox.Template("Check", Look.Energy, isActive: true), Checkbox.Template("Uncheck", Look.Energy), Switch.Template("Switch", Look.Energy), Toggle(), Drop()),
            Row(28, Badge(7), Badge(1), CountOf(), Countdown(scene), Gauge(), Twinkle()),
            Row(24, ScrollingRows(), Column(Wheel(), Floating(), Bubbles()))));
    }

    private static RectNode Row(float spacing, params RectNode[] parts) => new("Row", [new RowLayout { Spacing = spacing, HugsContent = true }, .. parts]);
    private static RectNode Column(params RectNode[] parts) => new("Column", [new ColumnLayout { Spacing = 28, HugsContent = true }, .. parts]);

    private static RectNode Background()
    {
        // Sixteen bytes make 2 by 2 pixels of four channels. Equal pixels lie on the diagonals,
        // which gives a checkerboard.
        var pattern = new Texture(2, 2, [244, 228, 218, 255, 250, 238, 230, 255, 250, 238, 230, 255, 244, 228, 218, 255]);
        return new RectNode("Background", new RawImage { Texture = pattern, IsTouchable = false }, new PatternOffsetAnimation { OffsetSpeed = 0.05f }) { Size = Camera.Screen };
    }

    private static RectNode Titles() => new("Titles", new ColumnLayout { Spacing = 8, HugsContent = true },
        new RectNode("Title", new Label { Text = "Every widget", Size = 64, Color = Color.White, Outline = Look.Level.Shade(2), HugsText = true }),
        Caption.Template("gallery/greeting", new Label { Size = 36, Color = Look.Ink, HugsText = true }, new { name = "Nubbix" }),
        new RectNode("Body", new Label { Text = "Body text stays plain. It wraps where its room ends, and it is made to be read rather than to shine.", Font = Font.Body, Size = 28, Color = Look.Ink, Wraps = true, HugsText = true }) { Size = new(620, 0) });

    private RectNode Button(string text, Color color, params IPart[] parts)
    {
        var node = TextButton.Template(text, text, color, parts);
        node.Size = new(200, 92);
        // Three clicks take Clicks from "0" to "3". The gauge gets a new target 20 above whatever
        // Current holds at that moment.
        node.Get<Button>()!.Clicked += () =>
        {
            Clicks.Text = $"{int.Parse(Clicks.Text) + 1}";
            Progress.ChangeAnimated(Progress.Current + 20);
            Message.Show($"{text}!");
            Praise.Show(BubbleText.Perfect);
        };
        return node;
    }

    private RectNode Shining(string text, Color color)
    {
        // The same image goes into the node and into BlinkButton, so the component works on the
        // picture that is shown.
        var blink = new RawImage();
        var light = new RectNode("Light", blink).Stretch();
        return Button(text, color, light, new BlinkButton { Blink = blink, AnimateScale = true, ScaleValue = 1.05f });
    }

    private static RectNode Toggle()
    {
        // The face starts in OnColor to agree with IsOnByDefault; ToggleButton gets this very
        // image as its target.
        var face = new Image { Color = Look.Energy, Radius = 18 };
        return new RectNode("Toggle", new Button { Style = PressStyle.Squeeze }, new ToggleButton { SpriteTarget = face, Type = SwitchVariants.Color, OnColor = Look.Energy, OffColor = Look.Track, IsOnByDefault = true },
            new RectNode("Face", face) { Size = new(56) }) { Size = new(88) };
    }

    private static RectNode Drop()
    {
        var (open, closed) = (new Sprite(new Texture(1, 1, [255, 112, 98, 255])), new Sprite(new Texture(1, 1, [70, 190, 240, 255])));
        // The end points are -76, -152 and -228, which leaves 12 between items 64 high, and the
        // delays are 0, 60 and 120. ToArray matters because the items are used twice: a lazy query
        // would give the list other objects than those in the rows.
        var items = Enumerable.Range(0, 3).Select(i => new DropdownItem { EndPoint = -76 * (i + 1), Delay = 60 * i }).ToArray();
        var list = new DropdownList { Items = items };
        var rows = items.Select((item, i) => new RectNode("Item", item, new Surface { Color = Look.Panel, Lip = Look.PanelLip }, new RectNode("Text", new Label { Text = $"{i + 1}", Color = Look.Ink })) { Size = new(72, 64) });
        // The list starts inactive and the button starts with the closed sprite, so both agree
        // that the menu is shut.
        return new RectNode("Drop",
            new RectNode("List", [list, .. rows]) { IsActive = false },
            new RectNode("Button", new Image { Sprite = closed }, new Button(), new DropButton { Enable = closed, Disable = open, Items = list },
                Icon.Template("menu", Color.White, 40)) { Size = new(72) }) { Size = new(88) };
    }

    private static RectNode Badge(int count)
    {
        var (image, text) = (new Surface { Color = Look.Food, Radius = 24, LipHeight = 3 }, new Label { Size = 30, Color = Color.White });
        var counter = new Counter { CountImage = image, CountText = text, IsSingleItemPresented = true };
        // The counter holds its image and label directly, so the count can be set before a node
        // exists.
        counter.SetCountText(count);
        return new RectNode("Badge", image, counter, new RectNode("Count", text)) { Size = new(48) };
    }

    private static RectNode CountOf()
    {
        var text = new PText();
        var counter = new UICounter { Text = text, MaxValue = 5 };
        var node = new RectNode("CountOf", new Label { Color = Look.Ink, Size = 36 }, text, counter) { Size = new(80, 48) };
        // Here the counter knows only the PText, which meets its Label on the node, so the value
        // is set after the node is built.
        counter.SetCounterText(2);
        return node;
    }

    private static RectNode Countdown(Scene scene)
    {
        var timer = new Nubbix.Utils.Timer(scene.Clock, 100);
        // The timer runs on the scene's clock and is started by hand; the displayer is only given
        // a reference to it.
        timer.Start();
        scene.Container.Instance(timer);
        return new RectNode("Countdown", new Label { Color = Look.Ink, Size = 36 }, new TimerDisplayer { Timer = timer, TimerFormat = TimerDisplayerFormat.AdditionalZeroForMinutes }) { Size = new(130, 48) };
    }

    private RectNode Gauge()
    {
        var fill = new Image { Kind = ImageKind.Filled, Color = Look.Mood };
        var sparkles = Sparkles.Emitter(Look.Mood);
        // The radius 37 is half of the fill's 88, less half of the 14 that RingSprite passes to
        // Ring, which puts the sparkles on the middle of the band. The emitter is shared with the
        // Sparkles template below, so the bar controls the one in the scene.
        Progress = new ProgressBar { Fill = fill, Current = 20, Sparkles = sparkles, SparklesRadius = 37 };
        return new RectNode("Gauge", Progress, new Surface { Color = Look.Panel, Radius = 48, LipHeight = 0, HasShine = false },
            new RectNode("Fill", fill, new RingSprite()) { Size = new(88) }, new RectNode("Clicks", Clicks), Sparkles.Template(sparkles)) { Size = new(96) };
    }

    private static RectNode Twinkle() => new("Twinkle",
        new RectNode("Circle", Icon.Template("star", Look.Level, 96), new MagicCircle()),
        new RectNode("Sparkle", Icon.Template("star", Look.Mood, 48), new Sparkle())) { Size = new(96) };

    private RectNode ScrollingRows()
    {
        // Twelve rows of 88 with gaps of 16 and padding of 24 come to 1256, far more than the
        // view's 420, so there is something to scroll.
        var rows = Enumerable.Range(1, 12).Select(i => new RectNode("Row", new Button(), new Surface { Color = i % 2 == 0 ? Look.Water : Look.Energy, HasShadow = false }, new RectNode("Text", new Label { Text = $"Row {i}", Color = Color.White, Size = 30 })) { Size = new(240, 88) });
        // Anchor and pivot are both at the top edge, so the content grows downwards and begins at
        // the first row.
        var content = new RectNode("Content", [new ColumnLayout { Spacing = 16, HugsContent = true, Padding = new(20, 12, 20, 12) }, .. rows]) { Anchor = new(0.5f, 1), Pivot = new(0.5f, 1) };
        List = new ScrollList { Content = content };
        return new RectNode("Rows", Look.Sheet(36), new RectNode("View", List, new Clip(), content) { Size = new(290, 420) }) { Size = new(300, 440) };
    }

    private RectNode Wheel()
    {
        // Left empty on purpose: the cards are made when Carousel starts, through the factory it
        // passes to Init.
        var content = new RectNode("Content");
        var view = new ScrollList { Content = content };
        Cards = new Carousel { ScrollRect = view, ItemsSpacing = 12 };
        return new RectNode("Carousel", view, new Clip(), Cards, new Image { Color = Look.Track, Radius = 30 }, content) { Size = new(340, 180) };
    }

    private RectNode Floating() => new("Message", new Label { Size = 48, Color = Look.Food }, Message) { Size = new(340, 80) };

    private RectNode Bubbles()
    {
        var effect = Sparkles.Emitter(Look.Energy);
        // The size factor rises from 0 to 1 in the first sixth of a life, stays at 1, and falls
        // back to 0 in the last sixth; at 1/12 it is 0.5. ToArray keeps one swarm per word,
        // because the bubble and the node that draws it must share the same object.
        var words = Enum.GetValues<BubbleText>().Select(word => (Word: word, Swarm: new ParticleSystem
        {
            Burst = 1, Life = 0.8f, Speed = 60, Cone = 0, Size = 260, Angle = (4, 10),
            SizeOverLife = part => Math.Min(1, part * 6) * Math.Min(1, (1 - part) * 6),
        })).ToArray();
        Praise = new DisappearingBubble { Effect = effect, Bubbles = [.. words.Select(word => new Bubble(word.Swarm, word.Word))] };
        return new RectNode("Praise", [Praise, Sparkles.Template(effect), .. words.Select(word => new RectNode("Word", word.Swarm, new ParticleImage(), new WordPicture($"{word.Word}!")))]) { Size = new(340, 80) };
    }
}

public sealed class Card : Component
{
    public Label Label { get; } = new() { Size = 48, Color = Color.White };
    /// <summary>
    /// Puts this component and its label into the node, so one card can serve only one template;
    /// the carousel's factory makes a new Card for each call.
    /// </summary>
    public RectNode Template() => new("Card", this, new Surface { Color = Look.Level }, new RectNode("Number", Label)) { Size = new(120, 140) };
}

public sealed class Carousel : LoopedScrollView<Card>
{
    /// <summary>
    /// Indices start at zero and the numbers on the cards at one, so five cards read 1 to 5.
    /// </summary>
    protected override void OnStart() => Init(5, (card, index) => card.Label.Text = $"{index + 1}", () => new Card().Template());
}

public sealed class RingSprite : Component
{
    [Inject] private readonly Paintings _paintings = null!;

    /// <summary>
    /// Needs an Image on the same node, or waking fails. The 88 equals the size of the gauge's Fill
    /// node.
    /// </summary>
    protected override void OnWake() => Node.Get<Image>()!.Sprite = _paintings.Ring(88, 14);
}

public sealed class WordPicture(string word) : Component
{
    [Inject] private readonly Paintings _paintings = null!;

    /// <summary>
    /// The texture is painted on waking, when the injected Paintings is available, and goes to the
    /// ParticleImage that must sit on the same node.
    /// </summary>
    protected override void OnWake() => Node.Get<ParticleImage>()!.Texture = _paintings.Text(word, 60, Color.White, Look.Energy.Shade(2)).Texture;
}
