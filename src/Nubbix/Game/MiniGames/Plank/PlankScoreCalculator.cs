namespace Nubbix.Game.MiniGames.Plank;

/// <summary>Judges a plank by how far its tip is from the middle of the next roof.</summary>
public sealed class PlankScoreCalculator(PlankProgressManager progress)
{
    /// <summary>How far off still brings how many points, the best first. They fit the rings on the roofs.</summary>
    private static readonly (float Offset, int Points, BubbleText Praise)[] Tiers =
    [
        (0.35f, 4, BubbleText.Perfect), (1.05f, 3, BubbleText.Cool), (1.75f, 2, BubbleText.Okay), (Building.SizeZ / 2, 1, BubbleText.Okay),
    ];

    /// <summary>A plank that misses the roof brings -1.</summary>
    public (int Score, BubbleText Praise) GetScore(float distance, float strapSize)
    {
        var offset = Math.Abs(distance - strapSize - StrapController.PositionOffset);
        foreach (var tier in Tiers)
        {
            if (offset <= tier.Offset)
                return (tier.Points * progress.ScoreMultiplier, tier.Praise);
        }
        return (-1, BubbleText.Okay);
    }
}
