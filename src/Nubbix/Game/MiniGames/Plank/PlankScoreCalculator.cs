namespace Nubbix.Game.MiniGames.Plank;

/// <summary>Scores a plank by the distance from its tip to the centre of the next roof.</summary>
public sealed class PlankScoreCalculator(PlankProgressManager progress)
{
    /// <summary>
    /// For each accuracy tier, best first: the maximum distance of the plank's tip from the roof's centre in world units, the points and the praise text. The
    /// distances match the target rings on the roof.
    /// </summary>
    private static readonly (float Offset, int Points, BubbleText Praise)[] Tiers =
    [
        (0.35f, 4, BubbleText.Perfect), (1.05f, 3, BubbleText.Cool), (1.75f, 2, BubbleText.Okay), (Building.SizeZ / 2, 1, BubbleText.Okay),
    ];

    /// <summary>
    /// Returns the points and the praise text for a plank of length strapSize between two roofs whose centres are distance apart, both in world units. The score is -1
    /// if the plank misses the next roof.
    /// </summary>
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
