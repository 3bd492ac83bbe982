/*
 * Offers itself as a customization provider while the pet sleeps bareheaded, and withdraws as soon
 * as either condition ends.
 */
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.Home;

/// <summary>Puts a nightcap on the sleeping pet if it wears no hat.</summary>
public sealed class Nightcap : Component, ICustomizationProfileProvider
{
    private static readonly HatConfig Cap = new("nightcap") { PrefabReference = "models/props/nightcap" };

    [Inject] private readonly ICustomizationService _customization = null!;

    private VivarokView _view = null!;
    private CustomizationSetup _setup = null!;

    /// <summary>
    /// Built anew on each read from a copy, so the player's own profile keeps its empty hat.
    /// </summary>
    public CustomizationProfile Profile => _customization.CurrentProfile with { Hat = Cap };

    protected override void OnStart() => (_view, _setup) = (Node.Get<VivarokView>()!, Node.Get<CustomizationSetup>()!);

    /// <summary>
    /// Adds or removes on every update, not just on changes, so the setup must accept repeated
    /// calls.
    /// </summary>
    protected override void OnUpdate()
    {
        if (_view.Animator.GetBool(AnimatorBools.IsSleeping) && _customization.CurrentProfile.Hat is null)
            _setup.AddProvider(this);
        else
            _setup.RemoveProvider(this);
    }
}
