namespace Nubbix.Game.Vivarok.View;

/// <summary>Attachment points on the pet's face for effects and dirt. The model has an anchor node of each name.</summary>
public enum KeyPointType
{
    ForeheadCenter, ForeheadLeft, ForeheadRight, Nose, CheekLeft, CheekRight, Mouth, ChinCenter, ChinLeft, ChinRight,
}
