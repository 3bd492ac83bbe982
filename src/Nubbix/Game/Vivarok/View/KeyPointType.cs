namespace Nubbix.Game.Vivarok.View;

/// <summary>Places on the pet's face where effects and dirt sit. The model has an anchor of each name.</summary>
public enum KeyPointType
{
    ForeheadCenter, ForeheadLeft, ForeheadRight, Nose, CheekLeft, CheekRight, Mouth, ChinCenter, ChinLeft, ChinRight,
}
