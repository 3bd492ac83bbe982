using Nubbix.Game.Vivarok.View;
using Nubbix.Services.Assets;

namespace Nubbix.Game.Vivarok.Customization;

/// <summary>Dresses the pet in the outfit (CustomizationProfile) that the most recently added provider supplies.</summary>
public sealed class CustomizationSetup : Component
{
    [Inject] private readonly IAssetsService _assets = null!;
    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly Log _log = null!;

    private readonly List<ICustomizationProfileProvider> _providers = [];
    private readonly InvokableEvent _onProfileUpdated = new();
    private readonly Dictionary<string, WornObject> _worn = [];
    private CustomizationProfile _applied;
    private int _hideCount;
    private VivarokView _view = null!;

    public Event OnProfileUpdated => _onProfileUpdated;

    /// <summary>If set, the pet wears this and the providers are ignored.</summary>
    public CustomizationProfile? ManualProfile { get; set; }

    public ICustomizationProfileProvider CustomizationProfileProvider => _providers[^1];

    public void AddProvider(ICustomizationProfileProvider provider)
    {
        if (!_providers.Contains(provider))
            _providers.Add(provider);
    }

    public void RemoveProvider(ICustomizationProfileProvider provider) => _providers.Remove(provider);

    /// <summary>Dresses the pet again in the outfit that was applied last.</summary>
    public void Reapply() => Apply(_applied);

    /// <summary>Hides the hat, nose and chin items. Calls are counted: each needs a matching ShowExternalObjects.</summary>
    public void HideExternalObjects()
    {
        if (_hideCount++ > 0)
            return;
        foreach (var place in ExternalPlaces)
            _worn[place].Hide(0.5f);
        ShapeCrown();
    }

    public void ShowExternalObjects()
    {
        if (--_hideCount > 0)
            return;
        foreach (var place in ExternalPlaces)
            _worn[place].Show(0.5f);
        ShapeCrown();
    }

    private static string[] ExternalPlaces => ["HatAnchor", "NoseAnchor", "ChinAnchor"];

    protected override void OnWake()
    {
        _view = Node.Get<VivarokView>()!;
        _view.TryPrepareToUse();
        foreach (var place in (string[])[.. ExternalPlaces, "LeftBrow", "RightBrow", "TopJaw", "BottomJaw"])
            _worn[place] = new WornObject(_view.Find(place), _assets, _tweens, Waits, _log);
    }

    protected override void OnUpdate()
    {
        if ((ManualProfile ?? _providers.LastOrDefault()?.Profile) is { } wanted && wanted != _applied)
            Apply(wanted);
    }

    protected override void OnDestroy()
    {
        foreach (var worn in _worn.Values)
            worn.Dispose();
    }

    private void Apply(CustomizationProfile profile)
    {
        if (profile.Body is { } body && body != _applied.Body)
            _view.SetSkin(body.BodyMaterial(), body.BrowsMaterial());
        if (profile.Eyes is { } eyes)
            _view.SetEyes(eyes.Material());

        _worn["HatAnchor"].Wear(profile.Hat?.PrefabReference);
        _worn["NoseAnchor"].Wear(profile.Nose?.PrefabReference);
        _worn["ChinAnchor"].Wear(profile.Chin?.PrefabReference);
        Replace("LeftBrow", profile.Brows?.LeftBrowReference);
        Replace("RightBrow", profile.Brows?.RightBrowReference);
        Replace("TopJaw", profile.Teeth?.TopJawReference);
        Replace("BottomJaw", profile.Teeth?.BottomJawReference);

        _applied = profile;
        ShapeCrown();
        _onProfileUpdated.Invoke();
    }

    private void ShapeCrown() => _view.SetHat(_hideCount == 0 && _applied.Hat is not null);

    /// <summary>Puts on an item that replaces a default part of the model. Null restores the default.</summary>
    private void Replace(string part, string? reference)
    {
        _worn[part].Wear(reference);
        _worn[part].Anchor.Get<MeshRenderer>()!.Enabled = reference is null;
    }
}
