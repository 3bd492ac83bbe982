namespace Engine;

/// What can be seen together: the drawn things, cameras and lights of a scene and of those that joined it.
public sealed class World
{
    private readonly Dictionary<Type, object> _rosters = [];

    /// Everything of one kind that is active now, for example all cameras.
    public Roster<T> All<T>() where T : class
    {
        if (!_rosters.TryGetValue(typeof(T), out var roster))
            _rosters[typeof(T)] = roster = new Roster<T>();
        return (Roster<T>)roster;
    }
}
