/*
 * Tries a newly received item on the pet and lets the player keep or decline it. Template reads
 * the item from the scope and picks one of three button layouts by remote settings. OnStart
 * connects both buttons to Answer, which runs Accept or Decline. Accept selects the item and may
 * then offer the outfit that it belongs to. Both paths end in Leave, which tries to show an advert
 * and then asks the navigator to close the screen. NavigateToCustomizationItem is a command that
 * pushes this screen.
 */
using System.Numerics;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Customization;

/// <summary>Previews a newly received item on the pet, and asks the player whether to keep it on.</summary>
public sealed class CustomizationItemPreviewScreen(BaseCustomizationItemConfig item, Action? onClose) : BaseCustomizationScreen
{
    /// <summary>
    /// Seconds between accepting and the next step. The card takes 0.25 of them to shrink, which
    /// leaves 1.25 to look at the pet.
    /// </summary>
    private const float CloseDelay = 1.5f;

    /// <summary>
    /// Set by Template after construction, because the card contains the accept button, which has
    /// to exist before the screen does.
    /// </summary>
    private RectNode _card = null!;

    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly IInAppMonetizationService _inAppMonetization = null!;
    [Inject] private readonly ITutorialService _tutorial = null!;

    public override HeaderSetup HeaderSetup => HeaderSetup.Hidden;

    public required RectNode AcceptButton { get; init; }
    public required RectNode DeclineButton { get; init; }

    /// <summary>Whether the item is one of those that the first lessons give. An empty setting means all items, an unreadable one none.</summary>
    private bool IsTutorialItem => _remoteConfig.GetValue("customizationTutorialItemIds").WithoutDefault is var ids && (ids.StringValue == "" || ids.ParseList<string>().Contains(item.Id));

    /// <summary>Binds the screen's parameters. onClose is called when the screen closes, whatever the answer.</summary>
    public static Action<Container> GetContextDecorator(BaseCustomizationItemConfig itemConfig, Action? onClose = null) => scope =>
    {
        scope.Value(itemConfig);
        if (onClose is not null)
            scope.Value(onClose);
    };

    public static RectNode Template(Container scope)
    {
        var (item, remoteConfig) = (scope.Resolve<BaseCustomizationItemConfig>(), scope.Resolve<IRemoteConfigService>());
        var hasCross = remoteConfig.GetValue("customizationItemPreviewAlterLayout").BoolValue;
        // The cross layout wins when both settings are on. With neither, the buttons carry words.
        var (accept, decline) = hasCross ? WithCross() : remoteConfig.GetValue("customizationItemPreviewLikes").BoolValue ? WithHeart() : WithWords();
        var screen = new CustomizationItemPreviewScreen(item, scope.TryResolve<Action>()) { AcceptButton = accept, DeclineButton = decline };
        var name = Caption.Template(item.FullNameLocalizationKey, new Label { Size = 46, Color = Look.Ink, Fits = true }).Sized(440, 70).In(84, 62);
        var picture = new RectNode("Picture", new Image { Picture = item.PreviewSpriteReference, KeepsAspect = true })
            { SizeDelta = new Vector2(190), AnchoredPosition = new Vector2(-236, 0) };
        screen._card = new RectNode("Card", new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 56 }, picture, name, accept)
            { Anchor = new Vector2(0.5f, 0), AnchoredPosition = new Vector2(0, 190), SizeDelta = new Vector2(680, 280) };
        // The cross sits on the screen itself, so it doesn't shrink with the card and Accept has
        // to hide it separately. In the other layouts the decline button is part of the card.
        if (hasCross)
            return screen.Build("Something new", screen._card, decline);
        screen._card.Add(decline);
        return screen.Build("Something new", screen._card);

        // the close button appears after a delay, so that the player looks at the pet first
        static (RectNode, RectNode) WithCross()
        {
            var cross = RoundButton.Template("Decline", "close", new BackButton());
            (cross.Anchor, cross.AnchoredPosition, cross.IsActive) = (Vector2.One, new Vector2(-58, -74), false);
            return (TextButton.Template("Accept", "wardrobe/keep", Look.Energy).Sized(340, 96).In(84, -44), cross);
        }

        static (RectNode, RectNode) WithWords() => (
            TextButton.Template("Accept", "wardrobe/keep", Look.Energy).Sized(224, 96).In(-20, -44),
            TextButton.Template("Decline", "wardrobe/not-now", Look.Panel, new BackButton()).Quiet().Sized(196, 96).In(202, -44));

        static (RectNode, RectNode) WithHeart() => (
            Tile("Accept", "heart", Look.Energy).In(0, -44), Tile("Decline", "close", Look.Food, new BackButton()).In(168, -44));

        static RectNode Tile(string name, string icon, Color color, params ReadOnlySpan<IPart> parts) =>
            new RectNode(name, [new Button(), new ButtonSound(), new Surface { Color = color, Radius = 40 }, Icon.Template(icon, Color.White, 64), .. parts]).Sized(148, 100);
    }

    public override void OnBecameActive()
    {
        base.OnBecameActive();
        // The order matters: resetting to the current clothes after trying the item on would take
        // it off again.
        Preview.ResetPreview(Customization.CurrentProfile, Customization.DefualtProfile);
        Preview.PreviewItem(item);
    }

    public override void OnDisappear(Action? onComplete)
    {
        onClose?.Invoke();
        base.OnDisappear(onComplete);
    }

    protected override void OnStart()
    {
        Track("show");
        // The item counts as watched as soon as the screen starts, whatever the answer.
        Customization.MarkWatchedItem(item.Id);
        AcceptButton.Get<Button>()!.Clicked += () => Answer(Accept);
        DeclineButton.Get<Button>()!.Clicked += () => Answer(Decline);
        // Only the cross layout starts with an inactive decline button, so this tells whether the
        // delayed appearance is needed.
        if (!DeclineButton.IsActive)
            Waits.Forget(ShowCloseButton);
    }

    private async Task ShowCloseButton()
    {
        await Waits.Delay((float)_remoteConfig.GetValue("customizationItemPreviewAlterLayoutCloseBtnDelay").DoubleValue);
        // Answer makes both buttons non-interactable. If the player accepts after 1 second of a
        // 3-second delay, IsInteractable is false by now and the cross stays hidden.
        DeclineButton.IsActive = DeclineButton.Get<Button>()!.IsInteractable;
    }

    /// <summary>Disables both buttons, so that the first answer counts.</summary>
    private void Answer(Func<Task> answer)
    {
        AcceptButton.Get<Button>()!.IsInteractable = DeclineButton.Get<Button>()!.IsInteractable = false;
        Waits.Forget(answer);
    }

    private async Task Accept()
    {
        // If the item can't be selected, the report, the animation and the pause are skipped, but
        // the offer and the closing still follow.
        if (Customization.TrySelectItem(item))
        {
            Track("accept");
            DeclineButton.IsActive = false;
            // Not awaited, so that the shrinking and CloseDelay start together.
            _ = Tweens.ScaleTo(_card, 0, 0.25f).Ease(Ease.InBack);
            await Waits.Delay(CloseDelay);
        }
        // Answer has already disabled both buttons, so the finally block is what gets the player
        // out of the screen if the offer throws an exception.
        try
        {
            // The outfit found here goes into the placement, so the offer is for that outfit. It
            // is awaited, so that the advert in Leave comes after it.
            if (Customization.IsItemBelongsToChest(item, out var chest) && MayOfferChest())
                await _inAppMonetization.ShowOfferAt(new Placement(OfferPlacement.CustomizationPreview, chest));
        }
        finally
        {
            await Leave();
        }
    }

    private Task Decline()
    {
        Track("decline");
        return Leave();
    }

    /// <summary>Closes the screen after an interstitial advert, so that its caller continues only once the player has seen the advert.</summary>
    private async Task Leave()
    {
        // An exception from the advert must not keep the screen open, so the close request is in
        // the finally block.
        try
        {
            await Ads.TryShowInterstitial(IsTutorialItem ? InterstitialPlacements.CUSTOM_PREVIEW_SCREEN_TUTORIAL_CLOSE : InterstitialPlacements.CUSTOM_PREVIEW_SCREEN_CLOSE);
        }
        finally
        {
            await Navigator.CreateCloseRequest(this);
        }
    }

    /// <summary>
    /// The first setting is required in either case. Until the tutorial is completed, the second
    /// one must be on as well: with the first on and the second off, a player still in the tutorial
    /// gets no offer, and one who has finished it does.
    /// </summary>
    private bool MayOfferChest() => _remoteConfig.GetValue("chestOfferShowAfterItemPreview").BoolValue
        && (_tutorial.IsGameFlowTutorialCompleted() || _remoteConfig.GetValue("chestOfferShowAfterItemPreviewTutorial").BoolValue);

    private void Track(string action) => Analytics.TrackEvent("custom_item_chose_screen", action, new() { ["item_id"] = item.Id });
}

/// <summary>Opens the preview screen for an item from anywhere in the game.</summary>
public sealed class NavigateToCustomizationItem(
    [Inject(NavigatorId.RootScreens)] StackNavigator presenterNavigator, Log log, BaseCustomizationItemConfig? item = null) : Command
{
    /// <summary>
    /// Returns a completed task right after pushing the screen, so whoever awaits the command
    /// doesn't wait for the player's answer. Without an item it only logs a message.
    /// </summary>
    public override Task Execute()
    {
        if (item is null)
            log.Message("Found no item to show");
        else
            presenterNavigator.Push<CustomizationItemPreviewScreen>(CustomizationItemPreviewScreen.GetContextDecorator(item));
        return Task.CompletedTask;
    }
}
