namespace Nubbix.Game.Services.Monetization;

/// <summary>Invites the player to the pet's video channel after a mini game or the last egg, as soon as the player is idle.</summary>
public interface IChannelInvitation
{
    void FollowPlay();
    void FollowLastEgg();
}
