using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Subscription;

/// <summary>Below every page: what was bought before comes back, and what there is to read can be read.</summary>
public sealed class SubBottomPanel : Component
{
    private readonly RectNode _restore = Word("sub/restore"), _terms = Word("sub/terms"), _privacy = Word("sub/privacy");

    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly ILinks _links = null!;

    public RectNode Template() => new RectNode("Bottom", this, new RowLayout { Spacing = 30 }, _restore, _terms, _privacy).Sized(640, 88).On(360, 1222);

    protected override void OnWake()
    {
        _restore.Get<Button>()!.Clicked += () => Waits.Forget(Node.GetInParents<SubscriptionModal>()!.Restore());
        Lead(_terms, "termsLink");
        Lead(_privacy, "privacyLink");
    }

    /// <summary>Without an address there is nothing to read.</summary>
    private void Lead(RectNode word, string key)
    {
        var address = _remoteConfig.GetValue(key).StringValue;
        word.IsActive = address != "";
        word.Get<Button>()!.Clicked += () => _links.Open(address);
    }

    private static RectNode Word(string key)
    {
        var word = Caption.Template(key, new Label { Size = 25, Font = Font.Body, Color = Look.Ink }).Sized(160, 88);
        return new RectNode(key, new Button(), new ButtonSound(), word).Sized(160, 88);
    }
}
