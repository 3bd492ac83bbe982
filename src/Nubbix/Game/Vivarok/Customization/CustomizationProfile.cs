namespace Nubbix.Game.Vivarok.Customization;

/// <summary>What the pet wears: at most one item in each slot. Profiles are equal when they hold the same items.</summary>
public readonly record struct CustomizationProfile(
    BodyConfig? Body = null, BrowsConfig? Brows = null, ChinConfig? Chin = null, EyesConfig? Eyes = null, HatConfig? Hat = null, NoseConfig? Nose = null, TeethConfig? Teeth = null)
{
    public IReadOnlyList<BaseCustomizationItemConfig> CreateCurrentItemsList() =>
        [.. new BaseCustomizationItemConfig?[] { Body, Brows, Chin, Eyes, Hat, Nose, Teeth }.OfType<BaseCustomizationItemConfig>()];

    public bool IsSelected(BaseCustomizationItemConfig? item) => item is not null && CreateCurrentItemsList().Contains(item);
}

public interface ICustomizationProfileProvider
{
    CustomizationProfile Profile { get; }
}
