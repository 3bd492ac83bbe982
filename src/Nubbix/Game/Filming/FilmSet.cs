using Nubbix.Game.FaceTracking;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.Game.Filming;

/// <summary>Where films are made: the pet's face, its clothes, and the picture that the camera draws.</summary>
public sealed class FilmSet : ICustomizationProfileProvider
{
    private readonly ICustomizationService _customization;

    public FilmSet(ICustomizationService customization) => (_customization, Leader) = (customization, new FaceLeader(Face));

    /// <summary>Fine enough for a telephone, and small enough to be drawn in time.</summary>
    public RenderTexture Picture { get; } = new(540, 960);

    public FaceSync Face { get; } = new();
    public FaceLeader Leader { get; }

    /// <summary>What the pet wore in the moment that is shown again.</summary>
    public CustomizationProfile? Costume { get; set; }

    public CustomizationProfile Profile => Costume ?? _customization.CurrentProfile;
}
