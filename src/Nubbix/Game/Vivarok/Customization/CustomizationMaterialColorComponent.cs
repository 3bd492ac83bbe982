namespace Nubbix.Game.Vivarok.Customization;

/// <summary>Gives other materials the colour and shading of the pet's skin whenever the pet is dressed.</summary>
public sealed class CustomizationMaterialColorComponent(CustomizationSetup setup, params Material[] materials) : Component
{
    private ICustomizationProfileProvider _provider = null!;

    public void SetColor()
    {
        if (_provider.Profile.Body is not { } body)
            return;
        var skin = body.BodyMaterial();
        // the skin's own Color is white: its shader paints the body
        foreach (var material in materials)
            (material.Color, material.Gloss, material.Glow) = (body.AvatarBodyColor, skin.Gloss, skin.Glow);
    }

    protected override void OnStart()
    {
        _provider = setup.CustomizationProfileProvider;
        setup.OnProfileUpdated.AddListener(SetColor, Lifetime);
        SetColor();
    }
}
