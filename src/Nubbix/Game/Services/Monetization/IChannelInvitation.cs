namespace Nubbix.Game.Services.Monetization;

/// <summary>Invites the player to the pet's video channel when they are next idle after playing a mini game or opening their last egg.</summary>
public interface IChannelInvitation
{
    void FollowPlay();
    void FollowLastEgg();
}
