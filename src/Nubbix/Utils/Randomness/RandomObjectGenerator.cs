namespace Nubbix.Utils;

/// <summary>Picks objects at random by their chances in percent. If these total less than 100, the first object gets the rest.</summary>
public sealed class RandomObjectGenerator<T>(Random random)
{
    private readonly List<(T Object, int Chance)> _objects = [];

    public void AddRandomObject(T obj, int chance)
    {
        _objects.Add((obj, chance));
        if (_objects.Sum(entry => entry.Chance) > 100)
            throw new ArgumentException("the sum of the odds must be less than 100", nameof(chance));
    }

    public T GetRandomObject()
    {
        var draw = random.Next(1, 101);
        foreach (var (obj, chance) in _objects)
        {
            draw -= chance;
            if (draw <= 0)
                return obj;
        }
        return _objects[0].Object;
    }
}
