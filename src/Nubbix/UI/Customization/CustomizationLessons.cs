using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;
using Nubbix.Utils.Persistent;

namespace Nubbix.UI.Customization;

/// <summary>
/// Installs the two lessons that lead the player to put on a first item. They only appear with --lessons; otherwise their tutorial step counts as already
/// completed.
/// </summary>
public static class CustomizationTutorialInstaller
{
    internal const string Category = "customization_tutorial";

    /// <summary>Seconds before a lesson starts, so that the screen's buttons can slide in first.</summary>
    internal const float StartDelay = 0.6f;

    public static void InstallForCategories(Container scope, RectNode screen) =>
        scope.AddLesson<CustomizationScreenTutorialManager>(TutorialStep.CustomizationScreen, screen, arguments: [screen.Get<CustomizationScreen>()!]);

    public static void InstallForItems(Container scope, RectNode screen)
    {
        var done = new PersistentBoolDictionary(scope.Resolve<Preferences>(), "CUSTOMIZATION_TUTORIAL_STEPS");
        var wardrobe = scope.Resolve<ICustomizationService>();
        if (ItemIds(scope.Resolve<IRemoteConfigService>()).Find(id => !done.Get(id, false)) is { } id
            && wardrobe.ActualItemsSetConfig.TryGetItemById(id, out var item) && wardrobe.IsItemOwned(item))
            scope.AddLesson<CustomizationItemsScreenTutorialManager>(TutorialStep.CustomizationScreen, screen, arguments: [screen, item]);
    }

    internal static List<string> ItemIds(IRemoteConfigService remoteConfig) => remoteConfig.GetValue("customizationTutorialItemIds").WithoutDefault.ParseList<string>();
}

/// <summary>Points at the category of the item to put on, whenever the wardrobe becomes the active screen.</summary>
public sealed class CustomizationScreenTutorialManager(
    HelpingHand hand, CustomizationScreen screen, Header header, ICustomizationService customization, ITutorialService tutorial, IRemoteConfigService remoteConfig,
    IAnalyticsService analytics, Waits waits, Log log)
    : IInitializable, IDisposable
{
    private static readonly Vector2 FingerOffset = new(24, -26);

    public void Initialize() => waits.Forget(async () =>
    {
        await waits.Delay(CustomizationTutorialInstaller.StartDelay);
        header.CloseButton.Button.Clicked += HandleClose;
        screen.OnBecameActiveEvent.AddListener(() => waits.Forget(Show), waits.Owner);
        if (screen.HasAppeared)
            await Show();
    });

    public void Dispose() => header.CloseButton.Button.Clicked -= HandleClose;

    private async Task Show()
    {
        hand.Leave();
        await waits.Delay(CustomizationTutorialInstaller.StartDelay);
        if (!screen.HasAppeared || tutorial.IsStepCompleted(TutorialStep.CustomizationScreen))
            return;
        if (CustomizationTutorialInstaller.ItemIds(remoteConfig) is not [var id, ..])
        {
            log.Error("customizationTutorialItemIds names no item");
            return;
        }
        if (!customization.ActualItemsSetConfig.TryGetItemById(id, out var item)
            || screen.Node.GetInChildren<CustomizationToolButton>().FirstOrDefault(button => button.Category.Slot == item.GetCustomizationTypeByType()) is not { } way)
            return;
        analytics.TrackEvent(CustomizationTutorialInstaller.Category, "started");
        hand.Tap(() => way.Rect.MiddleOnScreen + FingerOffset);
    }

    /// <summary>Reports the lesson as completed to analytics when the wardrobe closes. The tutorial step itself stays incomplete.</summary>
    private void HandleClose()
    {
        hand.Leave();
        analytics.TrackEvent(CustomizationTutorialInstaller.Category, "completed");
    }
}

/// <summary>Points at the button that puts the item on, until the pet wears it.</summary>
public sealed class CustomizationItemsScreenTutorialManager(
    HelpingHand hand, RectNode screen, BaseCustomizationItemConfig item, ICustomizationService customization, ITutorialService tutorial, IAnalyticsService analytics,
    Waits waits, Log log) : IInitializable
{
    public void Initialize() => waits.Forget(Show);

    private async Task Show()
    {
        await waits.Delay(CustomizationTutorialInstaller.StartDelay);
        if (screen.GetInChildren<CustomizationSliderSelectView>(withInactive: true).FirstOrDefault(view => view.Item == item) is not { } view)
        {
            log.Message("Tutorial item not found!");
            return;
        }
        view.SelectButton.Clicked += HandleSelect;
        if (customization.CurrentProfile.IsSelected(item))
            tutorial.SetStepCompleted(TutorialStep.CustomizationScreen);
        else
            hand.Tap(() => view.Node.IsActiveInTree ? view.Rect.MiddleOnScreen : null);
    }

    /// <summary>Also reports later presses, when the player puts the item on again.</summary>
    private void HandleSelect()
    {
        hand.Leave();
        analytics.TrackEvent(CustomizationTutorialInstaller.Category, $"{item.Id}_chosen");
        analytics.TrackEvent(CustomizationTutorialInstaller.Category, "completed");
        tutorial.SetStepCompleted(TutorialStep.CustomizationScreen);
    }
}
