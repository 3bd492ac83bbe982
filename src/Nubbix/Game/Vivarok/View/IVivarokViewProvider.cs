namespace Nubbix.Game.Vivarok.View;

public interface IVivarokViewProvider
{
    Task<VivarokView> GetViewInstance();
}

/// Hands out a view that stands in the scene already.
public sealed class VivarokViewByInstanceProvider(VivarokView view) : IVivarokViewProvider
{
    public Task<VivarokView> GetViewInstance() => Task.FromResult(view);
}
