namespace Nubbix.Game.Services.Monetization;

/// <summary>Invites the player to the pet's channel at the end of something nice, as soon as he is free for it.</summary>
public interface IChannelInvitation
{
    void FollowPlay();
    void FollowLastEgg();
}
