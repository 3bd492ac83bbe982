namespace Nubbix.Game.Vivarok.View;

public interface IVivarokViewProvider
{
    Task<VivarokView> GetViewInstance();
}

/// <summary>Hands out a view that stands in the scene already.</summary>
public sealed class VivarokViewByInstanceProvider(VivarokView view) : IVivarokViewProvider
{
    public Task<VivarokView> GetViewInstance() => Task.FromResult(view);
}
