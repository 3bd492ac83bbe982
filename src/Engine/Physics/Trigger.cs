namespace Engine;

/// <summary>Tells what comes into it, whoever moves the two. Switched off it notices nothing, and forgets who was inside.</summary>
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
            // the answer may have been to switch this off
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
