using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.Home;

/// <summary>What the pet wears in bed, as long as nobody dresses it otherwise.</summary>
public sealed class Nightcap : Component, ICustomizationProfileProvider
{
    private static readonly CustomizationProfile InBed = new(Hat: new HatConfig("nightcap") { PrefabReference = "models/props/nightcap" });

    private VivarokView _view = null!;

    public CustomizationProfile Profile => _view.Animator.GetBool(AnimatorBools.IsSleeping) ? InBed : default;

    protected override void OnStart()
    {
        _view = Node.Get<VivarokView>()!;
        Node.Get<CustomizationSetup>()!.AddProvider(this);
    }
}
