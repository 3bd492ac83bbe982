namespace Nubbix.Game.Services.Presents;

public interface IPresentService
{
    void Bootstrap();
}

/// There are no presents yet.
public sealed class PresentService : IPresentService
{
    public void Bootstrap() { }
}

public static class PresentServiceInstaller
{
    public static void Install(Container container) => container.Single<PresentService>();
}
