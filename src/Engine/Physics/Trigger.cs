namespace Engine;

/// <summary>A collider that raises Entered when another one starts to overlap it. When disabled, it forgets which colliders were overlapping it.</summary>
public sealed class Trigger(Form form) : Collider(form)
{
    private readonly HashSet<Collider> _inside = [];

    public event Action<Collider>? Entered;

    protected override void OnFixedUpdate()
    {
        foreach (var other in Scene.World.All<Collider>())
        {
            if (other == this)
                continue;
            if (!Overlaps(other))
                _inside.Remove(other);
            else if (_inside.Add(other))
                Entered?.Invoke(other);
            // a subscriber may have disabled this trigger
            if (!IsRunning)
                return;
        }
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _inside.Clear();
    }
}
