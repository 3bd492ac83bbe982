using System.Numerics;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Customization;

/// <summary>Offers the player something to wear that he has just got: the pet shows it, and he says whether it stays on.</summary>
public sealed class CustomizationItemPreviewScreen(BaseCustomizationItemConfig item, Action? onClose) : BaseCustomizationScreen
{
    private const float Admiration = 1.5f;

    private readonly RectNode _acceptButton = TextButton.Template("Accept", "wardrobe/keep", Look.Energy);
    private readonly RectNode _declineButton = RoundButton.Template("Decline", "close", new BackButton());
    private RectNode _card = null!;
    private bool _isAnswered;

    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly IInAppMonetizationService _inAppMonetization = null!;
    [Inject] private readonly ITutorialService _tutorial = null!;

    public override HeaderSetup HeaderSetup => HeaderSetup.Hidden;

    protected override string ClosePlacement =>
        _remoteConfig.GetValue("customizationTutorialItemIds").Parse<List<string>>()?.Contains(item.Id) == true ? "customPreviewScreenTutorialClose" : "customPreviewScreenClose";

    /// <summary>What the screen needs to know. The action follows when it goes, whatever the answer.</summary>
    public static Action<Container> GetContextDecorator(BaseCustomizationItemConfig itemConfig, Action? onClose = null) => scope =>
    {
        scope.Value(itemConfig);
        if (onClose is not null)
            scope.Value(onClose);
    };

    public static RectNode Template(Container scope)
    {
        var item = scope.Resolve<BaseCustomizationItemConfig>();
        var screen = new CustomizationItemPreviewScreen(item, scope.TryResolve<Action>());
        var name = Caption.Template(item.FullNameLocalizationKey, new Label { Size = 46, Color = Look.Ink, Fits = true });
        (name.AnchoredPosition, name.SizeDelta) = (new Vector2(84, 62), new Vector2(440, 70));
        var (accept, decline) = (screen._acceptButton, screen._declineButton);
        (accept.AnchoredPosition, accept.SizeDelta) = (new Vector2(84, -44), new Vector2(340, 96));
        (decline.Anchor, decline.AnchoredPosition, decline.IsActive) = (Vector2.One, new Vector2(-58, -74), false);
        var picture = new RectNode("Picture", new Image { Picture = item.PreviewSpriteReference, KeepsAspect = true })
            { SizeDelta = new Vector2(190), AnchoredPosition = new Vector2(-236, 0) };
        screen._card = new RectNode("Card", new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 56 }, picture, name, accept)
            { Anchor = new Vector2(0.5f, 0), AnchoredPosition = new Vector2(0, 190), SizeDelta = new Vector2(680, 280) };
        return screen.Build("Something new", screen._card, decline);
    }

    public override void OnBecameActive()
    {
        base.OnBecameActive();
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
        Customization.MarkWatchedItem(item.Id);
        _acceptButton.Get<Button>()!.Clicked += () => Waits.Forget(Accept);
        _declineButton.Get<Button>()!.Clicked += Decline;
        Waits.Forget(ShowCloseButton);
    }

    /// <summary>First the player shall look at it.</summary>
    private async Task ShowCloseButton()
    {
        await Waits.Delay((float)_remoteConfig.GetValue("customizationItemPreviewAlterLayoutCloseBtnDelay").DoubleValue);
        _declineButton.IsActive = !_isAnswered;
    }

    private async Task Accept()
    {
        if (!TryAnswer())
            return;
        if (Customization.TrySelectItem(item))
        {
            Track("accept");
            _declineButton.IsActive = false;
            _ = Tweens.ScaleTo(_card, 0, 0.25f).Ease(Ease.InBack);
            await Waits.Delay(Admiration);
        }
        if (Customization.IsItemBelongsToChest(item, out var chest) && MayOfferChest())
            await _inAppMonetization.ShowOfferAt(new Placement(OfferPlacement.CustomizationPreview, chest));
        await Navigator.CreateCloseRequest(this);
    }

    private void Decline()
    {
        if (!TryAnswer())
            return;
        Track("decline");
        _ = Navigator.CreateCloseRequest(this);
    }

    private bool TryAnswer()
    {
        if (_isAnswered)
            return false;
        return _isAnswered = true;
    }

    private bool MayOfferChest() => _remoteConfig.GetValue("chestOfferShowAfterItemPreview").BoolValue
        && (_tutorial.IsGameFlowTutorialCompleted() || _remoteConfig.GetValue("chestOfferShowAfterItemPreviewTutorial").BoolValue);

    private void Track(string action) => Analytics.TrackEvent("custom_item_chose_screen", action, new() { ["item_id"] = item.Id });
}

/// <summary>Offers one thing to wear from anywhere.</summary>
public sealed class NavigateToCustomizationItem(BaseCustomizationItemConfig item, [Inject(NavigatorId.RootScreens)] StackNavigator presenterNavigator) : Command
{
    public override Task Execute()
    {
        presenterNavigator.Push<CustomizationItemPreviewScreen>(CustomizationItemPreviewScreen.GetContextDecorator(item));
        return Task.CompletedTask;
    }
}
