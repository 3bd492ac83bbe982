namespace Nubbix.Game.Vivarok.Customization;

/// <summary>What the pet wears: at most one item in each slot. Profiles are equal when they hold the same items.</summary>
public readonly record struct CustomizationProfile(
    BodyConfig? Body = null, BrowsConfig? Brows = null, ChinConfig? Chin = null, EyesConfig? Eyes = null, HatConfig? Hat = null, NoseConfig? Nose = null, TeethConfig? Teeth = null)
{
    /// <summary>The slots that can hold something, in the order in which the pet is dressed.</summary>
    public static IReadOnlyList<CustomizationType> Slots { get; } =
    [
        CustomizationType.Body, CustomizationType.Brows, CustomizationType.Chin, CustomizationType.Eyes,
        CustomizationType.Hat, CustomizationType.Nose, CustomizationType.Teeth,
    ];

    public BaseCustomizationItemConfig? this[CustomizationType slot] => slot switch
    {
        CustomizationType.Body => Body,
        CustomizationType.Brows => Brows,
        CustomizationType.Chin => Chin,
        CustomizationType.Eyes => Eyes,
        CustomizationType.Hat => Hat,
        CustomizationType.Nose => Nose,
        CustomizationType.Teeth => Teeth,
        _ => null,
    };

    /// <summary>Returns a copy with another item in a slot; null empties the slot.</summary>
    public CustomizationProfile With(CustomizationType slot, BaseCustomizationItemConfig? item) => slot switch
    {
        CustomizationType.Body => this with { Body = (BodyConfig?)item },
        CustomizationType.Brows => this with { Brows = (BrowsConfig?)item },
        CustomizationType.Chin => this with { Chin = (ChinConfig?)item },
        CustomizationType.Eyes => this with { Eyes = (EyesConfig?)item },
        CustomizationType.Hat => this with { Hat = (HatConfig?)item },
        CustomizationType.Nose => this with { Nose = (NoseConfig?)item },
        CustomizationType.Teeth => this with { Teeth = (TeethConfig?)item },
        _ => this,
    };

    public IReadOnlyList<BaseCustomizationItemConfig> CreateCurrentItemsList()
    {
        var profile = this;
        return [.. Slots.Select(slot => profile[slot]).OfType<BaseCustomizationItemConfig>()];
    }

    public bool IsSelected(BaseCustomizationItemConfig? item) => item is not null && this[item.GetCustomizationTypeByType()] == item;
}

public interface ICustomizationProfileProvider
{
    CustomizationProfile Profile { get; }
}
