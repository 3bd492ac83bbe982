using System.Diagnostics.CodeAnalysis;

namespace Nubbix.Game.Services.MiniGames;

/// <summary>Name key and thumbnail paths of a mini game.</summary>
public sealed record MiniGameConfig(MiniGameType Id)
{
    private string Name => Id.ToString().ToLowerInvariant();

    /// <summary>A placeholder: a title and a picture without a game.</summary>
    public bool IsFake => Id is >= MiniGameType.MoonHop and <= MiniGameType.GearWorks;

    public string GameNameLocalizationKey => $"game/{Name}";
    public string GameThumbnail => $"pictures/games/{Name}";
    public string GameSquare => IsFake ? GameThumbnail : $"{GameThumbnail}-square";
}

public sealed record MiniGameConfigsSet(IReadOnlyList<MiniGameConfig> AllConfigs, IReadOnlyList<MiniGameConfig> FakeConfigs)
{
    public static readonly MiniGameConfigsSet All = new(Configs(areFake: false), Configs(areFake: true));

    /// <summary>Whether each game is listed only once.</summary>
    public bool CheckNoDuplicates() => AllConfigs.DistinctBy(config => config.Id).Count() == AllConfigs.Count;

    public bool TryGetConfigById(MiniGameType id, [MaybeNullWhen(false)] out MiniGameConfig config) =>
        (config = AllConfigs.Concat(FakeConfigs).FirstOrDefault(one => one.Id == id)) is not null;

    /// <summary>Finds a game by the exact name of its type.</summary>
    public bool TryGetConfigById(string id, [MaybeNullWhen(false)] out MiniGameConfig config) =>
        (config = AllConfigs.Concat(FakeConfigs).FirstOrDefault(one => one.Id.ToString() == id)) is not null;

    private static MiniGameConfig[] Configs(bool areFake) =>
        [.. Enum.GetValues<MiniGameType>().Select(type => new MiniGameConfig(type)).Where(config => config.IsFake == areFake)];
}
