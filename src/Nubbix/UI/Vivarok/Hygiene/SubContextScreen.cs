using System.Numerics;
using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.Contexts;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.Home;
using Nubbix.Services.Analytics;

namespace Nubbix.UI.Vivarok;

/// <summary>Base class of the washing and cleaning screens, each of which loads its own scene. Closing one returns to the bathroom cabinet (HygieneScreen).</summary>
public abstract class SubContextScreen : CareScreen, IBathroomScreen
{
    [Inject] private readonly GameContextsLoader _contextsLoader = null!;
    [Inject] private readonly VivarokInstance _instance = null!;
    [Inject] private readonly IAnalyticsService _analytics = null!;
    [Inject] private readonly IAdsMonetizationService _ads = null!;
    [Inject] private readonly Attention _attention = null!;
    [Inject] private readonly Log _log = null!;

    protected abstract ContextType TargetContext { get; }

    /// <summary>How far the pet is raised, in world units.</summary>
    protected abstract float PetOffset { get; }

    /// <summary>The picture on the close button, which returns to the cabinet: the tool that this screen doesn't use.</summary>
    protected abstract string CabinetPicture { get; }

    protected override CloseSign CloseSign => new(CabinetPicture, "hygiene/cabinet");

    private string ActionName => TargetContext.ToString().ToLowerInvariant();

    protected override void OnWake() => _attention.Call(this, PromptPriority.Pastime);

    protected override void OnDestroy() => _attention.Rest(this);

    protected override async Task BeforeAppearing()
    {
        // before loading, so that the pet doesn't sink on its way from the cabinet
        _instance.View?.SetOffset(new Vector3(0, PetOffset, 0));
        _analytics.TrackEvent("hygiene", $"{ActionName}_opened");
        if (!_contextsLoader.IsContextLoaded(TargetContext))
        {
            await _contextsLoader.UnloadAllContexts();
            if (IsOpen)
                await _contextsLoader.LoadContextOf(TargetContext);
        }
        if (IsOpen)
            _log.Message($"Ready for {ActionName}");
    }

    protected override async Task BeforeDisappearing()
    {
        _instance.View?.ClearOffset();
        await _ads.TryShowInterstitial(TargetContext == ContextType.Washing ? InterstitialPlacements.WASHING_END : InterstitialPlacements.CLEANING_END);
        await _contextsLoader.UnloadContextOf(TargetContext);
    }

    protected override void Close()
    {
        if (Navigator.Current == this)
            Waits.Forget(Command.Create<ApplyHygieneContext>(Container).Execute());
    }
}
