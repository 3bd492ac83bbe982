using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Mechanics.Squishing.Manual;

/// <summary>Lets the player squish the pet of a scene.</summary>
public sealed record ManualSquishingInstaller
{
    public int VerticesGroupSize { get; init; } = 1;
    public bool HasPropertiesImpact { get; init; } = true;
    public bool HasAnalytics { get; init; } = true;
    public bool HasRestrictions { get; init; } = true;

    public void Install(Container container, VivarokView view)
    {
        container.Single<ManualSquishingManager>();
        if (HasPropertiesImpact)
            container.Single<ManualSquishingPropertiesImpactManager>();
        if (HasAnalytics)
            container.Single<ManualSquishingAnalyticsManager>();
        if (HasRestrictions)
            container.Single<ManualSquishingRestrictionsManager>();
        container.Single(_ => new ManualSquishingRaycaster(view, VerticesGroupSize));
    }
}
