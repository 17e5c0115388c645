/*
 * Walks by reflection through the table properties of TableManager and checks that each class maps
 * to a TABLE_NAME and can read a header made from the fields of its own row type.
 */
namespace Quellmoor.Game.Tests;

public class TableManagerTests
{
    [Fact]
    public void Every_table_class_has_readable_columns_and_a_file_name()
    {
        var properties = TableManager.TableProperties.ToList();
        Assert.Equal(167, properties.Count);
        foreach (var property in properties)
        {
            var type = property.PropertyType;
            Assert.True(Enum.TryParse<TableManager.TABLE_NAME>(type.Name[..^"Table".Length], out _), type.Name);
            var rows = type.GetField("Infos")!.FieldType.GetGenericArguments()[0];
            var table = (DataTable)Activator.CreateInstance(type)!;
            // Only a header line is given, so the columns are matched without any row to read.
            table.Read(string.Join('\t', rows.GetFields().Select(field => field.Name)));
        }
    }
}
