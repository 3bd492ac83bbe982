/*
 * Holds one package's value, which its owner can replace in place before the next save serializes
 * it.
 */
namespace Nubbix.Services.Saving;

[Saved("SaveContainer")]
public sealed class SaveContainer<T>(T item) : ISaveContainer<T>
{
    public T Item { get; set; } = item;
}
