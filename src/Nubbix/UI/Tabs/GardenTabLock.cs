/*
 * Locks or unlocks the tab without a fade on waking, then binds it to the experience service, so a
 * later change fades.
 */
using Nubbix.Game.Activities;
using Nubbix.Game.Services.Experience;

namespace Nubbix.UI.Tabs;

/// <summary>Keeps the garden's tab locked until the level that opens the garden.</summary>
public sealed class GardenTabLock : DataBindingView
{
    private const float LockTime = 0.15f;

    [Inject] private readonly IExperienceService _experience = null!;

    protected override void OnWake()
    {
        var tab = Node.Get<TabBarTab>()!;
        tab.SetLocked(!GardenAvailabilityChecker.IsOpen(_experience), isAnimated: false, LockTime);
        // SetLocked ignores a state it already has, so a repeated value plays no fade.
        BindData(() => GardenAvailabilityChecker.IsOpen(_experience), isOpen => tab.SetLocked(!isOpen, isAnimated: true, LockTime));
    }
}
