using System.Numerics;
using Nubbix.Services.Assets;

namespace Nubbix.Game.Vivarok.Customization;

/// <summary>An attachment point on the pet. Loads and shows the item worn there.</summary>
public sealed class WornObject(Node anchor, IAssetsService assets, Tweens tweens, Waits waits, Log log) : IDisposable
{
    private const float LoadDelay = 0.3f;
    private const float GrowTime = 0.5f;

    private readonly AddressableLoadQueue _queue = new(LoadDelay, waits, log);
    private string? _reference;
    private AssetContainer<Model>? _container;
    private Node? _instance;

    public Node Anchor => anchor;

    /// <summary>Puts on the model with this content name. Null takes off the current one.</summary>
    public void Wear(string? reference)
    {
        if (reference == _reference)
            return;
        _reference = reference;
        _queue.EnqueueLoadReference(() => Load(reference));
    }

    public void Show(float duration)
    {
        tweens.Kill(anchor);
        anchor.IsActive = true;
        tweens.ScaleTo(anchor, 1, duration).Ease(Ease.OutBack);
    }

    public void Hide(float duration)
    {
        tweens.Kill(anchor);
        tweens.ScaleTo(anchor, 0, duration).Ease(Ease.InBack).OnDone(() => anchor.IsActive = false);
    }

    public void Dispose() => TakeOff();

    private async Task Load(string? reference)
    {
        TakeOff();
        if (string.IsNullOrEmpty(reference))
            return;
        var container = await assets.GetContainer<Model>(reference);
        if (anchor.IsDestroyed)
        {
            assets.ReleaseContainer(container);
            return;
        }
        _container = container;
        _instance = _container.CreateInstance(anchor);
        _instance.Layer = anchor.Layer;
        _instance.Scale = Vector3.Zero;
        _ = tweens.ScaleTo(_instance, 1, GrowTime).Ease(Ease.OutBack);
    }

    private void TakeOff()
    {
        if (_container is null)
            return;
        if (_instance is not null)
            _container.ReleaseInstance(_instance);
        assets.ReleaseContainer(_container);
        (_container, _instance) = (null, null);
    }
}
