using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Customization;

/// <summary>They lead the player to the first thing that he has to wear. The wardrobe explains itself, so only who asks for all lessons has them.</summary>
public static class CustomizationTutorialInstaller
{
    public static void Install<T>(Container scope, RectNode screen) where T : class
    {
        var customization = scope.Resolve<ICustomizationService>();
        foreach (var id in scope.Resolve<IRemoteConfigService>().GetValue("customizationTutorialItemIds").Parse<List<string>>() ?? [])
        {
            if (!customization.ActualItemsSetConfig.TryGetItemById(id, out var item) || !customization.IsItemOwned(item))
                continue;
            scope.AddLesson<T>(TutorialStep.CustomizationScreen, screen, arguments: [screen, item]);
            return;
        }
    }
}

/// <summary>Points at the category of the thing.</summary>
public sealed class CustomizationScreenTutorialManager(HelpingHand hand, RectNode screen, BaseCustomizationItemConfig item, ITutorialService tutorial) : IInitializable
{
    private static readonly Vector2 Rim = new(24, -26);

    private CustomizationToolButton? Way => screen.GetInChildren<CustomizationToolButton>().FirstOrDefault(button => button.Category.Slot == item.GetCustomizationTypeByType());

    public void Initialize() => hand.Tap(() => tutorial.IsStepCompleted(TutorialStep.CustomizationScreen) ? null : Way?.Rect.MiddleOnScreen + Rim);
}

/// <summary>Points at the button that puts it on, until the pet wears it.</summary>
public sealed class CustomizationItemsScreenTutorialManager(
    HelpingHand hand, RectNode screen, BaseCustomizationItemConfig item, ICustomizationService customization, ITutorialService tutorial, SignalBus signals, Lifetime life) : IInitializable
{
    private RectNode? Way => screen.GetInChildren<CustomizationSliderSelectView>().FirstOrDefault(view => view.Item == item)?.Rect;

    public void Initialize()
    {
        signals.Subscribe<CustomizationItemDressedEvent>(Look, life);
        hand.Tap(() => Way?.MiddleOnScreen);
        Look();
    }

    private void Look()
    {
        if (!customization.CurrentProfile.IsSelected(item))
            return;
        tutorial.SetStepCompleted(TutorialStep.CustomizationScreen);
        hand.Leave();
    }
}
