namespace Engine;

/// <summary>The renderers, cameras, lights and colliders shared by a scene and its child scenes.</summary>
public sealed class World
{
    private readonly Dictionary<Type, object> _rosters = [];

    /// <summary>Returns the active objects of one type, for example all cameras.</summary>
    public Roster<T> All<T>() where T : class
    {
        if (!_rosters.TryGetValue(typeof(T), out var roster))
            _rosters[typeof(T)] = roster = new Roster<T>();
        return (Roster<T>)roster;
    }
}
