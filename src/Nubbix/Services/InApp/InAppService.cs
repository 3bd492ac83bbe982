namespace Nubbix.Services.InApp;

public interface IInAppService
{
    Task Bootstrap();
}

/// <summary>There is no store on this machine.</summary>
public sealed class InAppService : IInAppService
{
    public Task Bootstrap() => Task.CompletedTask;
}

public static class InAppServiceInstaller
{
    public static void Install(Container container) => container.Single<InAppService>();
}
