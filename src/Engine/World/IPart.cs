namespace Engine;

/// <summary>Something that can be added to a node: a component or a child node.</summary>
public interface IPart;
