namespace Nubbix.Game.Services.Presents;

public interface IPresentService
{
    void Bootstrap();
}

/// <summary>There are no presents yet.</summary>
public sealed class PresentService : IPresentService
{
    public void Bootstrap() { }
}

public static class PresentServiceInstaller
{
    public static void Install(Container container) => container.Single<PresentService>();
}
