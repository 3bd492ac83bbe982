namespace Nubbix.Effects.BlackAndWhite;

public static class BlackAndWhitePostRendererInstaller
{
    /// <summary>Adds the effect to a camera's node and binds it in the container.</summary>
    public static void Install(Container container, Node camera) => container.Value(camera.Add(new BlackAndWhitePostRenderer()));
}
