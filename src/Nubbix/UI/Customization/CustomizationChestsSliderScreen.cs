/*
 * Shows the outfits as cards on a table that slides into place, with a button that leads to the
 * single items. Template builds the screen and registers the lesson for that button, and OnStart
 * adds the cards and click handlers. A click on a card goes through Choose, which opens an owned
 * outfit and makes an offer for any other. SlideTable moves and fades the table for both OnAppear
 * and Hide.
 */
using System.Numerics;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.UI.Customization;

/// <summary>Lists all outfits below the pet, with a button that switches to choosing individual wardrobe items.</summary>
public sealed class CustomizationChestsSliderScreen : BaseCustomizationScreen
{
    private const float TableShowY = 60, TableHideY = 250, SlideTime = 0.3f;

    private readonly CardStrip _chests = new();
    private readonly CanvasGroup _table = new();
    private readonly RectNode _customizationButton = TextButton.Template("Mix and match", "wardrobe/mix", Look.Energy, Badge.Template(new Vector2(128, 30)));

    [Inject] private readonly IInAppMonetizationService _offers = null!;

    protected override string ClosePlacement => InterstitialPlacements.CUSTOMIZATION_SCREEN_CHESTS_CLOSE;

    public static RectNode Template(Container scope)
    {
        var screen = new CustomizationChestsSliderScreen();
        var title = Caption.Template("wardrobe/looks", new Label { Size = 42, Color = Look.Ink, Align = Align.Left });
        (title.SizeDelta, title.AnchoredPosition) = (new Vector2(300, 60), new Vector2(-170, 0));
        var button = screen._customizationButton;
        (button.Anchor, button.SizeDelta, button.AnchoredPosition) = (Vector2.One, new Vector2(270, 70), new Vector2(-180, -48));
        var node = screen.Build("Looks", screen._chests.Template(title, screen._table, button));
        // The button passed here fills the RectNode parameter of the lesson's constructor.
        scope.AddLesson<CustomizationChestTutorialManager>(TutorialStep.CustomizationChestScreen, node, arguments: [button]);
        return node;
    }

    public override void OnAppear(Action? onComplete)
    {
        // The slide runs alongside the base transition. The base method gets onComplete, so that
        // callback isn't tied to the end of the slide.
        SlideTable(0, 1);
        base.OnAppear(onComplete);
    }

    public override void OnBecameActive()
    {
        base.OnBecameActive();
        // Worked out again whenever the screen becomes active, so it takes account of what the
        // player did on other screens. One slot that calls for a badge is enough. The badge is
        // found by its node's name, which therefore has to stay "Badge".
        _customizationButton.Find("Badge")!.Get<Badge>()!.Show(CustomizationProfile.Slots.Any(Customization.ShouldShowBadgeForType));
    }

    protected override void OnStart()
    {
        // Binds this list in the new screen's scope. CustomizationChestHandle receives it there as
        // _below, and so pops back to this list instead of pushing a second one.
        _customizationButton.Get<Button>()!.Clicked += () => Open<CustomizationScreen>(scope => scope.Value(this));
        foreach (var chest in Customization.ChestsSetConfig.Chests)
            _chests.Add(Card(chest));
    }

    protected override Task Hide()
    {
        // The slide continues by itself: the completed task means that the caller doesn't wait for
        // its 0.3 seconds.
        SlideTable(1, 0);
        return Task.CompletedTask;
    }

    private void SlideTable(float from, float to)
    {
        // Ends a slide that is still running, as two at once would both set the alpha and the
        // position.
        Tweens.Kill(_table);
        Tweens.To(_table, from, to, SlideTime, part =>
        {
            _table.Alpha = part;
            // At part 0 the table is at y = -250 and transparent, at 0.5 it is at -155 with half
            // alpha, and at 1 it is at -60 and opaque.
            _table.Rect.AnchoredPosition = new Vector2(0, -float.Lerp(TableHideY, TableShowY, part));
        });
    }

    /// <summary>An outfit's card. It opens the outfit's screen, or the offer of the missing items.</summary>
    private RectNode Card(ChestConfig chest)
    {
        var (button, look) = (new Button(), new FilledChest(chest, isAnimated: false).Template().Stretch(left: 14, right: 14, bottom: 10, top: 14));
        button.Clicked += () => Choose(chest);
        return new RectNode(chest.Id, button, new ButtonSound(), new Surface { Color = Color.Hex("FFF0D6"), Radius = 38 }, look) { SizeDelta = CustomizationSliderItem.Size };
    }

    private void Choose(ChestConfig chest)
    {
        // Both branches act only while this screen is current. For an owned outfit, Open makes
        // that check.
        if (Customization.IsChestOwned(chest))
            Open<CustomizationChestScreen>(CustomizationChestScreen.GetContextDecorator(chest));
        else if (Navigator.Current == this)
            Waits.Forget(_offers.ShowOfferAt(new Placement(OfferPlacement.CustomizationChestManual, chest)));
    }

    private void Open<T>(Action<Container> parameters) where T : BaseCustomizationScreen
    {
        if (Navigator.Current == this)
            Navigator.Push<T>(parameters);
    }
}

/// <summary>Lesson that points at the button for choosing individual wardrobe items, once the table has slid in.</summary>
public sealed class CustomizationChestTutorialManager(HelpingHand hand, RectNode button, ITutorialService tutorial, Waits waits)
    : ButtonLesson(hand, button, tutorial, TutorialStep.CustomizationChestScreen)
{
    protected override Vector2 FingerOffset => new(20, -26);
    /// <summary>
    /// The delay of 0.6 seconds is twice SlideTime, so the button has come to rest before the hand
    /// points at it.
    /// </summary>
    protected override float HandDelay => CustomizationTutorialInstaller.StartDelay;

    /// <summary>Completes the step once the hand has faded. If adverts start with this step, there is still none before the screen that the button opens.</summary>
    protected override void Complete() => waits.Forget(async () =>
    {
        await waits.Delay(HelpingHand.FadeTime);
        base.Complete();
    });
}
