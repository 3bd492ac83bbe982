namespace Nubbix.Services.Saving;

/// <summary>Where the player's profile comes from.</summary>
public interface IBackendService
{
    /// <summary>Loads the profile. Packages can be had from then on.</summary>
    Task Bootstrap();
}
