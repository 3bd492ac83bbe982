namespace Nubbix.Game.Vivarok.Customization;

/// <summary>A wardrobe item or colour. Its "Reference" properties are the names under which its models and pictures are loaded.</summary>
public abstract class BaseCustomizationItemConfig(string id)
{
    public string Id => id;
    public string FullNameLocalizationKey => $"item/{id}/full";
    public string ShortNameLocalizationKey => $"item/{id}/short";
    public string PreviewSpriteReference => $"pictures/items/{id}";

    /// <summary>The word that precedes the item's name in a sentence, such as "a".</summary>
    public string Prefix { get; init; } = "";

    public string FullNameWithPrefix(Localization texts) => $"{Prefix} {texts.Get(FullNameLocalizationKey).ToLowerInvariant()}";
}

public sealed class BodyConfig(string id) : BaseCustomizationItemConfig(id)
{
    public required Func<Material> BodyMaterial { get; init; }
    public required Func<Material> BrowsMaterial { get; init; }
    public Color AvatarBodyColor { get; init; }
}

public sealed class EyesConfig(string id) : BaseCustomizationItemConfig(id)
{
    public required Func<Material> Material { get; init; }
}

public sealed class BrowsConfig(string id) : BaseCustomizationItemConfig(id)
{
    public required string LeftBrowReference { get; init; }
    public required string RightBrowReference { get; init; }
}

public sealed class TeethConfig(string id) : BaseCustomizationItemConfig(id)
{
    public required string TopJawReference { get; init; }

    /// <summary>Null keeps the default lower jaw.</summary>
    public string? BottomJawReference { get; init; }
}

public sealed class ChinConfig(string id) : BaseCustomizationItemConfig(id)
{
    public required string PrefabReference { get; init; }
}

public sealed class HatConfig(string id) : BaseCustomizationItemConfig(id)
{
    public required string PrefabReference { get; init; }
}

public sealed class NoseConfig(string id) : BaseCustomizationItemConfig(id)
{
    public required string PrefabReference { get; init; }
}

/// <summary>A whole outfit: at most one item for each slot.</summary>
public sealed class ChestConfig(string id) : BaseCustomizationItemConfig(id)
{
    public required CustomizationProfile ChestProfile { get; init; }

    /// <summary>Background colour of the outfit's card.</summary>
    public Color CardColor { get; init; } = Color.White;

    public IReadOnlyList<BaseCustomizationItemConfig> Items => ChestProfile.CreateCurrentItemsList();

    /// <summary>Returns the outfit one step before (-1) or after (1) this one, wrapping around. Beside an outfit that isn't in the list are its last and its first one.</summary>
    public ChestConfig Neighbour(IEnumerable<ChestConfig> chests, int step)
    {
        var all = chests.ToList();
        var index = all.IndexOf(this) + step;
        return all[index < 0 ? ^1 : index % all.Count];
    }
}
