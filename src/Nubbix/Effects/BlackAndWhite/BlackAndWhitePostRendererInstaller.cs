namespace Nubbix.Effects.BlackAndWhite;

public static class BlackAndWhitePostRendererInstaller
{
    /// <summary>Makes the renderer beside a camera known to the camera's scene.</summary>
    public static void Install(Container container, Node camera) => container.Value(camera.Add(new BlackAndWhitePostRenderer()));
}
