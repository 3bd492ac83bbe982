using Nubbix.Services.Analytics;

namespace Nubbix.Services.Backend;

public interface ISocialService
{
    /// <summary>Signs in and returns the player's id; an empty string on failure.</summary>
    Task<string> Authenticate();
}

/// <summary>Sign-in without a cloud save: reads the account's id once and stores it. The game uses <see cref="AuthService"/> instead.</summary>
public sealed class SocialService(ISocialProvider account, BackendState state, IAnalyticsService analytics) : ISocialService
{
    public string PlayerSocialId { get => state.PlatformUserId; set => state.PlatformUserId = value; }

    public bool IsAuthenticated() => PlayerSocialId != "";

    public async Task<string> Authenticate()
    {
        if (!IsAuthenticated() && await account.GetUserId() is { Length: > 0 } id)
            analytics.SetUserId(PlayerSocialId = id);
        return PlayerSocialId;
    }
}

public static class SocialServiceInstaller
{
    public static void Install(Container container) => container.Single<SocialService>();
}
