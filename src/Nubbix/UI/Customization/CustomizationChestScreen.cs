/*
 * Shows one outfit on the pet, with a card for the whole look, cards for its items and arrows to
 * the neighbouring outfits. A caller binds the ChestConfig through GetContextDecorator, Template
 * reads it back from the scope and builds the screen, and OnStart fills the slider and attaches
 * the handlers. SetChestStatus decides which picture and which button are visible. It runs once at
 * the start and then on two wardrobe signals, so the button handlers don't call it themselves.
 */
using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.UI.Customization;

/// <summary>Previews one outfit on the pet. The player can put it on once they own all of its items.</summary>
public sealed class CustomizationChestScreen(ChestConfig chest) : BaseCustomizationScreen
{
    private readonly CustomizationSlider _slider = new();
    private readonly RectNode _filledPicture = new FilledChest(chest).Template().Stretch(left: 14, right: 14, bottom: 10, top: 14);

    /// <summary>Takes the place of _filledPicture while there is a button below it.</summary>
    private readonly RectNode _smallPicture = new RectNode("Picture", new Image { Picture = chest.PreviewSpriteReference, KeepsAspect = true }).Stretch(left: 14, right: 14, bottom: 76, top: 14);
    private readonly RectNode _selectButton = TextButton.Template("Wear all", "wardrobe/wear", Look.Energy);
    private readonly RectNode _getButton = TextButton.Template("Get all", "wardrobe/whole", Look.Level);

    [Inject] private readonly IInAppMonetizationService _offers = null!;
    [Inject] private readonly SignalBus _signals = null!;

    public static Action<Container> GetContextDecorator(ChestConfig chestConfig, Action? onClose = null) => scope =>
    {
        scope.Value(chestConfig);
        // Left unbound when null, because Template asks for the callback with TryResolve and
        // accepts its absence.
        if (onClose is not null)
            scope.Value(onClose);
    };

    public static RectNode Template(Container scope)
    {
        var chest = scope.Resolve<ChestConfig>();
        var screen = new CustomizationChestScreen(chest) { OnClose = scope.TryResolve<Action>() };
        var title = Caption.Template(chest.FullNameLocalizationKey, new Label { Size = 42, Color = Look.Ink, Fits = true, Align = Align.Left });
        (title.SizeDelta, title.AnchoredPosition) = (new Vector2(310, 60), new Vector2(-165, 0));
        title.Add(screen._getButton.Sized(316, 66).In(332, 2));
        // With a single outfit both arrows are hidden, since wrapping around would only lead back
        // to it.
        var hasNeighbours = scope.Resolve<ICustomizationService>().ChestsSetConfig.Chests.Count > 1;
        return screen.Build("Look", screen.Arrow("left", -1, hasNeighbours), screen.Arrow("right", 1, hasNeighbours), screen._slider.Template(title));
    }

    /// <summary>Previews the outfit, with the default items in the slots that it leaves empty.</summary>
    public override void OnBecameActive()
    {
        base.OnBecameActive();
        // Comes after the base method, so that this outfit has the last word on what the preview
        // shows.
        Preview.ResetPreview(chest.ChestProfile, Customization.DefualtProfile);
    }

    protected override void OnStart()
    {
        _slider.CreateItems(Card(), Container.Create<CustomizationItemsOrder>().Sort(chest.Items));
        _selectButton.Get<Button>()!.Clicked += SelectChest;
        _getButton.Get<Button>()!.Clicked += () => Waits.Forget(GetWhole);
        _signals.Subscribe<CustomizationItemDressedEvent>(SetChestStatus, Lifetime);
        _signals.Subscribe<NewCustomizationUnlockedEvent>(SetChestStatus, Lifetime);
        // The signals only report later changes, so the starting state is set directly.
        SetChestStatus();
        Analytics.TrackEvent("customization_set", "preview", new() { ["set_id"] = chest.Id });
    }

    /// <summary>
    /// The step is -1 for the left arrow and 1 for the right. It gives both the side, x = -304 or
    /// 304, and the direction in the list of outfits.
    /// </summary>
    private RectNode Arrow(string icon, int step, bool hasNeighbours)
    {
        var arrow = RoundButton.Template(icon, icon);
        (arrow.AnchoredPosition, arrow.IsActive) = (new Vector2(step * 304, 268), hasNeighbours);
        arrow.Get<Button>()!.Clicked += () => ShowNeighbour(step);
        return arrow;
    }

    private RectNode Card()
    {
        foreach (var picture in new[] { _filledPicture, _smallPicture })
        {
            // Both pictures grow in, although only one will be visible, because SetChestStatus
            // chooses between them after this.
            picture.Scale = Vector3.Zero;
            Tweens.ScaleTo(picture, 1, 0.5f).Ease(Ease.OutBack);
        }
        (_selectButton.Anchor, _selectButton.AnchoredPosition, _selectButton.SizeDelta) = (new Vector2(0.5f, 0), new Vector2(0, 42), new Vector2(166, 58));
        return new RectNode("Whole look", new Surface { Color = Color.Hex("FFF0D6"), Radius = 38 }, Shines.Template(200).In(0, 22), _filledPicture, _smallPicture, _selectButton) { SizeDelta = CustomizationSliderItem.Size };
    }

    /// <summary>
    /// There are three states. An outfit that isn't owned shows the large picture and the get
    /// button, one that is owned but not fully worn shows the small picture and the wear button,
    /// and one that is fully worn shows the large picture alone. For example, if the player owns a
    /// look of hat and shirt but wears just the hat, All gives false and the wear button appears.
    /// </summary>
    private void SetChestStatus()
    {
        var isOwned = Customization.IsChestOwned(chest);
        _selectButton.IsActive = _smallPicture.IsActive = isOwned && !chest.Items.All(item => Customization.CurrentProfile.IsSelected(item));
        _filledPicture.IsActive = !_smallPicture.IsActive;
        _getButton.IsActive = !isOwned;
    }

    /// <summary>Shows the offer for all missing items of the outfit.</summary>
    private async Task GetWhole()
    {
        // Only a true result refreshes the item cards. The buttons follow from
        // NewCustomizationUnlockedEvent instead.
        if (await _offers.ShowOfferAt(new Placement(OfferPlacement.CustomizationChestManual, chest)))
            _slider.RefreshViews();
    }

    private void SelectChest()
    {
        // The wear button isn't hidden here. That is left to SetChestStatus, which listens for
        // CustomizationItemDressedEvent.
        Customization.SelectChest(chest);
        Analytics.TrackEvent("customization_set", "selected", new() { ["set_id"] = chest.Id });
        _slider.RefreshViews();
    }

    /// <summary>Switches to the previous or next outfit, wrapping around.</summary>
    private void ShowNeighbour(int step)
    {
        var chests = Customization.ChestsSetConfig.Chests;
        // A click counts only while this screen is current. OnClose is handed on, so the caller's
        // callback survives any number of moves between outfits.
        if (Navigator.Current == this && chests.Count > 1)
            Navigator.ReplaceWith<CustomizationChestScreen>(GetContextDecorator(chest.Neighbour(chests, step), OnClose));
    }
}
