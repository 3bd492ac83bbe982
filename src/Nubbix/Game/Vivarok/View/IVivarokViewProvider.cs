namespace Nubbix.Game.Vivarok.View;

public interface IVivarokViewProvider
{
    Task<VivarokView> GetViewInstance();
}

/// <summary>Provides a view that is already in the scene.</summary>
public sealed class VivarokViewByInstanceProvider(VivarokView view) : IVivarokViewProvider
{
    public Task<VivarokView> GetViewInstance() => Task.FromResult(view);
}
