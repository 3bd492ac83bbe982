using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Subscription;

/// <summary>Footer of the subscription pages, with the Restore, Terms and Privacy links.</summary>
public sealed class SubBottomPanel : Component
{
    private readonly RectNode _restore = Link("sub/restore"), _terms = Link("sub/terms"), _privacy = Link("sub/privacy");

    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly ILinks _links = null!;

    public RectNode Template() => new RectNode("Bottom", this, new RowLayout { Spacing = 30 }, _restore, _terms, _privacy).Sized(640, 88).On(360, 1222);

    protected override void OnWake()
    {
        _restore.Get<Button>()!.Clicked += () => Waits.Forget(Node.GetInParents<SubscriptionModal>()!.Restore());
        BindLink(_terms, "termsLink");
        BindLink(_privacy, "privacyLink");
    }

    /// <summary>Makes a link open a configured URL, or hides it if the URL is empty.</summary>
    private void BindLink(RectNode link, string key)
    {
        var address = _remoteConfig.GetValue(key).StringValue;
        link.IsActive = address != "";
        link.Get<Button>()!.Clicked += () => _links.Open(address);
    }

    private static RectNode Link(string key)
    {
        var link = Caption.Template(key, new Label { Size = 25, Font = Font.Body, Color = Look.Ink }).Sized(160, 88);
        return new RectNode(key, new Button(), new ButtonSound(), link).Sized(160, 88);
    }
}
