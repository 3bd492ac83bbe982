using System.Diagnostics.CodeAnalysis;

namespace Nubbix.Game.Services.MiniGames;

/// <summary>How a game is called and pictured where games are listed.</summary>
public sealed record MiniGameConfig(MiniGameType Id)
{
    private string Name => Id.ToString().ToLowerInvariant();

    public string GameNameLocalizationKey => $"game/{Name}";
    public string GameThumbnail => $"pictures/games/{Name}";
    public string GameSquare => $"{GameThumbnail}-square";
}

public sealed record MiniGameConfigsSet(IReadOnlyList<MiniGameConfig> AllConfigs)
{
    public static readonly MiniGameConfigsSet All = new([.. Enum.GetValues<MiniGameType>().Select(type => new MiniGameConfig(type))]);

    public bool TryGetConfigById(MiniGameType id, [MaybeNullWhen(false)] out MiniGameConfig config) =>
        (config = AllConfigs.FirstOrDefault(one => one.Id == id)) is not null;
}
